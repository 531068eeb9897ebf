namespace Spindrift.Framework;

/// <summary>Converts data stored by older versions of the game, each step once.</summary>
public static class SaveMigrations
{
    /// <summary>Preference with the number of steps already taken.</summary>
    public const string VersionKey = "m7n";

    /// <summary>
    /// Runs the steps that are due, in order; new ones must be added at the end of the list. The changes of a step are saved together with
    /// its number. If one throws, it is logged and repeated at the next launch, together with all later steps.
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
