namespace Spindrift.PublisherSdk;

/// <summary>Parses remote values that are JSON. Both methods throw a <see cref="FormatException"/> if the text has another shape.</summary>
public static class RemoteConfigJsonHelper
{
    public static T? Deserialize<T>(string json) where T : class, new() => RecordJson.Read<T>(json);

    public static List<string> DeserializeListString(string json) =>
        JsonUtility.Deserialize(json) is List<object?> items && items.TrueForAll(static item => item is string)
            ? [.. items.Cast<string>()]
            : throw new FormatException($"{json} is no list of texts");
}
