namespace Spindrift.Modes;

/// <summary>Where a run is noted while it is played, on this device only, so that it counts even if the game is killed.</summary>
static class RunSnapshots
{
    internal static void Save(string key, object snapshot)
    {
        Preferences.Set(key, RecordJson.Write(snapshot));
        Preferences.Save();
    }

    /// <summary>One that is damaged is dropped.</summary>
    internal static T? Load<T>(string key) where T : class
    {
        if (!Preferences.Has(key)) return null;
        var snapshot = StoredRecord.Read<T>(Preferences.GetText(key));
        if (snapshot is null) Clear(key);
        return snapshot;
    }

    internal static void Clear(string key)
    {
        Preferences.Delete(key);
        Preferences.Save();
    }
}
