using System.Collections.Concurrent;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>The numbers that balance the game: a file for each feature in content/tuning, read once a game.</summary>
public static class Tuning
{
    sealed class Records : ConcurrentDictionary<Type, Lazy<object>>;

    /// <summary>The record filled from NAME.json; its own values stand in for what is missing there. Any thread may ask.</summary>
    public static T Of<T>(string name) where T : class, new() =>
        (T)Game.Shared<Records>().GetOrAdd(typeof(T), static (_, name) => new Lazy<object>(() => Read<T>(name)), name).Value;

    static T Read<T>(string name) where T : class, new()
    {
        var record = new T();
        TuningFile.Read(Path.Combine(Game.Current.Devices.Machine.PackagedFolder, "tuning", name + ".json"), record);
        return record;
    }
}
