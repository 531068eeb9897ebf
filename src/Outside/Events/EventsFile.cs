using System.Collections;
using System.Globalization;
using System.Text;
using Spindrift.Core;
using Spindrift.Engine;
using Crashlytics = Spindrift.PublisherSdk.Crashlytics;
using JsonUtility = Spindrift.PublisherSdk.JsonUtility;

namespace Spindrift.Outside;

/// <summary>
/// Stands in for all analytics services: writes one line per event into a file beside the save, and sends nothing. A background thread
/// writes each line as soon as possible, so there is no flush; quitting the game waits for it.
/// </summary>
public sealed class EventsFile : IEventCollector
{
    public const string Name = "analytics.jsonl", OldName = "analytics1.jsonl";

    /// <summary>The most events that wait to be written. Further ones are dropped, in case the disk hangs.</summary>
    const int MostWaiting = 10_000;

    const int MostLatest = 24;

    const string InstanceIdKey = "Analytics.InstanceId";

    /// <summary>Prefixes of events about ads, or about the campaign that brought the player.</summary>
    static readonly string[] s_ofAds = ["ad_", "custom_ad_", "af_ad", "rw_", "int_", "conversion_", "appsflyer_"];

    sealed record Line(DateTimeOffset Time, string Service, string Name, object? Parameters);

    readonly List<Line> _waiting = [];
    readonly List<Line> _latest = [];
    Consent _given;
    bool _isWriting;
    volatile bool _hasFailed;

    /// <summary>The size at which the file is renamed to the old one, replacing the previous old one.</summary>
    public long MostBytes { get; init; } = 1 << 20;

    public IEnumerable<(string Service, string Name)> Latest => _latest.Select(static line => (line.Service, line.Name));

    public void SetConsent(Consent given)
    {
        _given = given;
        if (!given.HasFlag(Consent.Storage) && Preferences.Has(InstanceIdKey)) Preferences.Delete(InstanceIdKey);
    }

    public string InstanceId(string service)
    {
        if (!_given.HasFlag(Consent.Storage | Consent.Analytics)) return "";
        if (!Preferences.Has(InstanceIdKey)) Preferences.Set(InstanceIdKey, Guid.NewGuid().ToString("N"));
        return Preferences.GetText(InstanceIdKey);
    }

    public void Collect(string service, string name, IReadOnlyDictionary<string, object>? parameters = null)
    {
        if (_hasFailed || !IsAllowed(service, name)) return;
        var game = Game.Current;
        var line = new Line(game.Devices.WallClock.GetUtcNow(), service, name, Copy(parameters));
        if (_latest.Count == MostLatest) _latest.RemoveAt(0);
        _latest.Add(line);
        lock (_waiting)
        {
            if (_waiting.Count < MostWaiting) _waiting.Add(line);
            if (_isWriting) return;
            _isWriting = true;
        }
        var folder = game.Devices.Machine.WritableFolder;
        game.MainThread.Work(() => WriteAll(folder), static fault =>
        {
            if (fault != null) Log.Warning($"{Name} is not written any further: {fault}");
        });
    }

    public void Flush() { }

    /// <summary>Copies a value, so that the background thread never reads data that the game may change.</summary>
    static object? Copy(object? value)
    {
        switch (value)
        {
            case null or IConvertible:
                return value;
            case IDictionary or IEnumerable<KeyValuePair<string, object>>:
                Dictionary<object, object?> copy = [];
                if (value is IDictionary map)
                    foreach (DictionaryEntry entry in map) copy[entry.Key] = Copy(entry.Value);
                else
                    foreach (var (key, item) in (IEnumerable<KeyValuePair<string, object>>)value) copy[key] = Copy(item);
                return copy;
            case IEnumerable list:
                return list.Cast<object?>().Select(Copy).ToList();
            default:
                return Convert.ToString(value, CultureInfo.InvariantCulture);
        }
    }

    static string Text(Line line)
    {
        Dictionary<string, object> json = new()
        {
            ["time"] = line.Time.ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'", CultureInfo.InvariantCulture),
            ["service"] = line.Service, ["name"] = line.Name,
        };
        if (line.Parameters is IDictionary { Count: > 0 }) json["parameters"] = line.Parameters;
        return JsonUtility.Serialize(json) + "\n";
    }

    bool IsAllowed(string service, string name)
    {
        if (!_given.HasFlag(Consent.Analytics)) return false;
        if (_given.HasFlag(Consent.AdMeasurement)) return true;
        if (service == nameof(Crashlytics)) return false;       // crash notes say which ad was on the screen
        foreach (var start in s_ofAds)
            if (name.StartsWith(start, StringComparison.Ordinal)) return false;
        return true;
    }

    /// <summary>Writes on the background thread until no event waits. Returns the error, if any.</summary>
    string? WriteAll(string folder)
    {
        try
        {
            while (NextLines() is { Length: > 0 } lines) Append(folder, string.Concat(lines.Select(Text)));
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _hasFailed = true;
            return e.Message;
        }
    }

    Line[] NextLines()
    {
        lock (_waiting)
        {
            Line[] lines = [.. _waiting];
            _waiting.Clear();
            _isWriting = lines.Length > 0;
            return lines;
        }
    }

    void Append(string folder, string text)
    {
        var path = Path.Combine(folder, Name);
        if (new FileInfo(path) is { Exists: true } full && full.Length >= MostBytes)
            full.MoveTo(Path.Combine(folder, OldName), overwrite: true);
        using var file = File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite);
        var end = RandomAccess.GetLength(file);

        // If the game was killed, the file may end in half a line.
        Span<byte> last = [(byte)'\n'];
        if (end > 0) RandomAccess.Read(file, last, end - 1);
        RandomAccess.Write(file, Encoding.UTF8.GetBytes(last[0] == '\n' ? text : "\n" + text), end);
    }
}
