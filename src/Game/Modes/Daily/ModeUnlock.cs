namespace Spindrift.Modes;

/// <summary>
/// Decides when a mode is unlocked: after enough campaign runs, or a week after the first launch. It then stays unlocked.
/// </summary>
public static class ModeUnlock
{
    public const string UnlockedKeyPrefix = "mode_unlocked_", LegacyCheckedKeyPrefix = "mode_unlock_legacy_checked_";
    public const int RetentionDays = 7;

    /// <summary>Caches the names of a mode's flags, since the lobby checks them twice a second.</summary>
    sealed class Flags : Dictionary<string, string[]>;

    public static int Runs => Resolver.Find<IGlobalVariables>()?.GetCampaignRunsCount() ?? 0;

    public static bool ByRetention => Resolver.Find<IUserEngagementInfo>()?.Retention() >= RetentionDays;

    public static bool IsReached(string modeKey, ILevelManager? levelManager, int unlockRuns, int legacyUserLevel,
        bool openedBefore = false)
    {
        var prefs = Resolver.Find<IPrefs>();
        var unlocked = FlagsOf(modeKey)[0];
        if (prefs?.GetInt(unlocked, 0) == 1) return true;
        if (Runs < unlockRuns && !ByRetention && !ReachedBeforeUpdate(prefs, modeKey, levelManager, legacyUserLevel, openedBefore))
            return false;
        prefs?.SetInt(unlocked, 1);
        return true;
    }

    /// <summary>Whether the player had the mode before it was unlocked by runs, and so keeps it. Checked only once.</summary>
    public static bool ReachedBeforeUpdate(IPrefs? prefs, string modeKey, ILevelManager? levelManager, int legacyUserLevel,
        bool openedBefore)
    {
        var looked = FlagsOf(modeKey)[1];
        if (prefs is null || levelManager is null || prefs.GetInt(looked, 0) == 1) return false;
        prefs.SetInt(looked, 1);
        return openedBefore || levelManager.GetUserLevel() >= legacyUserLevel;
    }

    static string[] FlagsOf(string modeKey)
    {
        var known = Game.Shared<Flags>();
        if (known.TryGetValue(modeKey, out var flags)) return flags;
        return known[modeKey] = [UnlockedKeyPrefix + modeKey, LegacyCheckedKeyPrefix + modeKey];
    }
}
