namespace Spindrift.PublisherSdk;

/// <summary>Notes that go along with the report of a crash.</summary>
public static class Crashlytics
{
    const string ServiceName = "Crashlytics";

    public static void SetCustomKey(string key, string value) => Note("custom_key", key, value);

    public static void Log(string message) => Note("log", "message", message);

    static void Note(string name, string key, string value) =>
        Resolver.Find<IEventCollector>()?.Collect(ServiceName, name, new Dictionary<string, object> { [key] = value });
}
