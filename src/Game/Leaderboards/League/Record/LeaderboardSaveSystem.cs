namespace Spindrift.Leaderboards;

/// <summary>Stores the league's record with the player's progress.</summary>
public static class LeaderboardSaveSystem
{
    public const string SaveKey = "leaderboard_save_v1", BrokenKey = SaveKey + ".broken";

    /// <summary>Stores the record and returns its text.</summary>
    /// <param name="force">Stores at once, even while preferences are locked; needed when goods have changed too.</param>
    public static string Save(PlayerLeaderboardSaveData data, PersistentPrefsManager prefsManager, bool force = false)
    {
        var text = RecordJson.Write(data);
        prefsManager.Set(SaveKey, text, force);
        return text;
    }

    /// <summary>Reads the record. An unreadable text is kept under <see cref="BrokenKey"/>, and the league starts anew.</summary>
    public static PlayerLeaderboardSaveData Load(PersistentPrefsManager prefsManager)
    {
        if (prefsManager.Get(SaveKey) is not { Length: > 0 } text) return new();
        try
        {
            return RecordJson.Read<PlayerLeaderboardSaveData>(text) ?? throw new FormatException("It is no record.");
        }
        catch (FormatException e)
        {
            Log.Warning($"[Leaderboard] The record cannot be read and begins anew: {e.Message}");
            prefsManager.Set(BrokenKey, text);
            return new();
        }
    }
}
