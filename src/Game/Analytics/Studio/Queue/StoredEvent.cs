using System.Globalization;
using JsonUtility = Spindrift.PublisherSdk.JsonUtility;

namespace Spindrift.Analytics;

/// <summary>A report for the studio, with its own copy of the values.</summary>
/// <param name="timestamp">Unix seconds of the game's clock.</param>
public sealed class Event(string name, IReadOnlyDictionary<string, string> args, long timestamp)
{
    readonly Dictionary<string, string> _args = new(args);

    public string Name => name;

    public string Datetime => timestamp.ToString(CultureInfo.InvariantCulture);

    public string ArgsJson => JsonUtility.Serialize(_args);
}

/// <summary>An event that is waiting to be sent.</summary>
public sealed record StoredEvent(int id, string name, string datetime, string argsJson)
{
    const char Separator = '\u0001';

    /// <summary>Reads an event from a line of the file; null if it is damaged.</summary>
    public static StoredEvent? Load(string line) =>
        line.Split(Separator) is { Length: >= 4 } parts && int.TryParse(parts[0], CultureInfo.InvariantCulture, out var id)
            ? new StoredEvent(id, parts[1], parts[2], parts[3])
            : null;

    public string Save() => string.Join(
        Separator, id.ToString(CultureInfo.InvariantCulture), name.ReplaceLineEndings(" ").Replace(Separator, ' '), datetime, argsJson);

    public void SaveToStream(TextWriter writer) => writer.Write(Save() + "\n");

    public bool Validate() => StrictJson.ReadObject(argsJson) is not null;
}
