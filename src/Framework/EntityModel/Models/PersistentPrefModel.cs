namespace Spindrift.Framework;

/// <summary>A named text in the player's progress. It is created when the text is first set.</summary>
[GEModel("persistentPref")]
public sealed class PersistentPrefModel(int id, string name) : GEModel(id, name)
{
    public const string MODEL_TABLE_NAME = "PersistentPrefs";
}
