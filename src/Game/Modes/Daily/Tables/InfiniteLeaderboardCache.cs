using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>The online rows of a day or a week as they were last fetched. All daily modes store this one record.</summary>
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

/// <summary>Fetched rows in the preferences. They are read once, and keep their pictures while the game runs.</summary>
public sealed class RowsCache<T>(string key) where T : class, ICachedRows
{
    string _text = "";
    T? _rows;

    /// <summary>Null when there are none, or damaged ones.</summary>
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
