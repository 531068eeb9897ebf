namespace Spindrift.Leaderboards;

/// <summary>The real players of one league week, as last fetched.</summary>
public sealed class RealPlayerCache
{
    public string cycleId = "";
    public long fetchedTs, weeklyResetUtc;
    public List<RealPlayerEntry> entries = [];
}

/// <summary>
/// Stores the fetched players across launches, on worker threads. Their pictures are in the <see cref="AvatarDiskCache"/>.
/// </summary>
public static class RealPlayerCacheStorage
{
    public const string FileName = "leaderboard_real_cache_v1.json";

    /// <summary>The latest text to write. Workers may run in any order, so each writes this one.</summary>
    sealed class Writing
    {
        public readonly Lock Turn = new();
        public string? Latest;
    }

    public static string FilePath => FileUtils.GetSandBoxPathToFile(FileName);

    public static void SaveAsync(RealPlayerCache? cache)
    {
        if (cache is null) return;
        foreach (var row in cache.entries) row.avatarFile = row.avatarUrl == "" ? "" : AvatarDiskCache.GetKey(row.avatarUrl);
        var (writing, path) = (Game.Shared<Writing>(), FilePath);
        Volatile.Write(ref writing.Latest, RecordJson.Write(cache));
        Game.Current.MainThread.Work(() => Write(writing, path), static _ => { });
    }

    /// <summary>Calls back with the rows, still without their pictures; with an empty cache if there is no readable file.</summary>
    public static void LoadAsync(Action<RealPlayerCache> onLoaded)
    {
        var path = FilePath;
        Game.Current.MainThread.Work(() => Read(path) ?? new(), onLoaded);
    }

    static bool Write(Writing writing, string path)
    {
        try
        {
            lock (writing.Turn)
                if (Interlocked.Exchange(ref writing.Latest, null) is { } text) FileUtils.Instance.WriteAllText(path, text);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning("[Leaderboard] real-cache write failed: " + e.Message);
            return false;
        }
    }

    static RealPlayerCache? Read(string path)
    {
        try
        {
            return FileUtils.Instance.FileExists(path) ? RecordJson.Read<RealPlayerCache>(FileUtils.Instance.ReadAllText(path)) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Warning($"[Leaderboard] real-cache {(e is FormatException ? "parse" : "read")} failed: {e.Message}");
            return null;
        }
    }
}
