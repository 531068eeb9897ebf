using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>The online rows of a day or week as last fetched. All daily modes store them in this format.</summary>
public sealed class InfiniteLeaderboardCache : ICachedRows
{
    public string periodKey = "";
    public long fetchedUtcTicks;
    public List<RealPlayerEntry> entries = [];

    public bool IsSound => fetchedUtcTicks >= 0 && fetchedUtcTicks <= DateTime.MaxValue.Ticks && ICachedRows.AreSound(entries);
}

public interface ICachedRows
{
    bool IsSound { get; }

    static bool AreSound(List<RealPlayerEntry> rows) => rows.TrueForAll(static row => !string.IsNullOrEmpty(row.playerId));
}

/// <summary>Keeps fetched rows in the preferences. They are read once, and keep their pictures while the game runs.</summary>
public sealed class RowsCache<T>(string key) where T : class, ICachedRows
{
    string _text = "";
    T? _rows;

    /// <summary>Reads the rows; null if there are none or they are damaged.</summary>
    public T? Load()
    {
        var text = Preferences.GetText(key);
        if (text != _text) (_text, _rows) = (text, StoredRecord.Read<T>(text) is { IsSound: true } rows ? rows : null);
        return _rows;
    }

    public void Save(T rows)
    {
        (_text, _rows) = (RecordJson.Write(rows), rows);
        Preferences.Set(key, _text);
        Saving.Soon();
    }
}
