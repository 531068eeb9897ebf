using System.Collections.Concurrent;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>The numbers that balance the game, in one file for each feature in content/tuning. Each file is read once per game.</summary>
public static class Tuning
{
    sealed class Records : ConcurrentDictionary<Type, Lazy<object>>;

    /// <summary>The numbers from NAME.json. Missing ones keep the values from the code. Any thread may call this.</summary>
    public static T Of<T>(string name) where T : class, new() =>
        (T)Game.Shared<Records>().GetOrAdd(typeof(T), static (_, name) => new Lazy<object>(() => Read<T>(name)), name).Value;

    static T Read<T>(string name) where T : class, new()
    {
        var record = new T();
        TuningFile.Read(Path.Combine(Game.Current.Devices.Machine.PackagedFolder, "tuning", name + ".json"), record);
        return record;
    }
}
