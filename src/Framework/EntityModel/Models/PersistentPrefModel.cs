namespace Spindrift.Framework;

/// <summary>One named text of the player's progress. It comes to be when it is first set.</summary>
[GEModel("persistentPref")]
public sealed class PersistentPrefModel(int id, string name) : GEModel(id, name)
{
    public const string MODEL_TABLE_NAME = "PersistentPrefs";
}
