namespace Spindrift.Modes;

/// <summary>Stores a run while it is played, on this device only, so that it counts even if the game crashes.</summary>
static class RunSnapshots
{
    internal static void Save(string key, object snapshot)
    {
        Preferences.Set(key, RecordJson.Write(snapshot));
        Preferences.Save();
    }

    /// <summary>Reads a snapshot. A damaged one is deleted.</summary>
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
