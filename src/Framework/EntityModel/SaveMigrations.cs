namespace Spindrift.Framework;

/// <summary>Brings what older versions of the game have stored into today's form, each step once.</summary>
public static class SaveMigrations
{
    /// <summary>In the preferences: how many of the steps have been taken.</summary>
    public const string VersionKey = "m7n";

    /// <summary>
    /// Takes the steps that are due, in order; the list only ever grows at its end. What a step changes is saved in one pass with
    /// its number. One that throws is logged, and tried again at the next launch with those after it.
    /// </summary>
    public static void Run(IReadOnlyList<Action> steps)
    {
        for (var taken = Math.Max(0, Preferences.GetInt(VersionKey)); taken < steps.Count; taken++)
        {
            try
            {
                steps[taken]();
            }
            catch (Exception e)
            {
                Log.Error($"Migration {taken + 1} of the save has failed: {e}");
                return;
            }
            Preferences.Set(VersionKey, taken + 1);
            Saving.Soon();
        }
    }
}
