/*
 * Passes each key or message to the crash reporter and also to the event collector, so both hold
 * the same notes. Each is looked up on every call and skipped when none is found.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Notes that are attached to crash reports.</summary>
public static class Crashlytics
{
    public static void SetCustomKey(string key, string value)
    {
        Resolver.Find<CrashReporter>()?.SetCustomKey(key, value);
        Collect("$set", key, value);
    }

    public static void Log(string message)
    {
        Resolver.Find<CrashReporter>()?.OnLogMessage(message, null, Engine.LogLevel.Log);
        Collect("log", "message", message);
    }

    static void Collect(string name, string key, string value) =>
        Resolver.Find<IEventCollector>()?.Collect(nameof(Crashlytics), name, new Dictionary<string, object> { [key] = value });
}
