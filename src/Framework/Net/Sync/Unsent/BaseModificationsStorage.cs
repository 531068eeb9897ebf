using static Spindrift.Framework.ModificationsSyncConstants;

namespace Spindrift.Framework;

/// <summary>
/// Base of logs of unconfirmed changes, which also know the last modification received from each device. Use it on the main thread.
/// </summary>
public abstract class BaseModificationsStorage
{
    protected readonly string deviceID;
    protected readonly Action<ModificationInfo[]> getModificationsCallback;
    protected readonly Action<List<int>>? deleteModificationsCallback;
    protected readonly Dictionary<string, int> currentLatestAppliedIDs = [];

    protected BaseModificationsStorage(string deviceID, Action<ModificationInfo[]> getCallback, Action<List<int>>? deleteCallback)
    {
        (this.deviceID, getModificationsCallback, deleteModificationsCallback) = (deviceID, getCallback, deleteCallback);
        foreach (var (device, id) in StrictJson.ReadObject(Preferences.GetText(LATEST_APPLIED_MODS, "{}")) ?? [])
            currentLatestAppliedIDs[device] = id.AsInt;
    }

    public event Action<ModificationInfo[]>? OnModificationsSaved;

    /// <summary>A new id at each read. The counter is saved with the next save.</summary>
    protected static int NextModificationID
    {
        get
        {
            var id = Preferences.GetInt(NEXT_MODIFICATION_ID_KEY);
            Preferences.Set(NEXT_MODIFICATION_ID_KEY, id + 1);
            return id;
        }
    }

    /// <param name="flush">Whether to write the log at once.</param>
    public abstract void StoreModification(UDModification modification, bool flush);

    public abstract void StoreModifications(IReadOnlyList<UDModification> modifications, bool flush);

    /// <summary>The last received id of each device. This is the original map, not a copy.</summary>
    public virtual Dictionary<string, int> GetLastestAppliedIDs() => currentLatestAppliedIDs;

    /// <summary>Updates the last received ids. Devices that are not in the map keep theirs.</summary>
    public virtual void SetLatestAppliedIDs(Dictionary<string, int> ids)
    {
        foreach (var (device, id) in ids) currentLatestAppliedIDs[device] = id;
        SaveLatestAppliedIDs();
    }

    public abstract void FlushModifications();

    /// <summary>Passes the oldest records to the callback, now or later: the given number, or all if it is less than 1.</summary>
    public abstract void GetStoredModifications(int amount);

    public abstract void DeleteModificationsFromStorage(List<int> ids);

    public abstract void DeleteAllModificationsFromStorage();

    /// <summary>Makes sure that new ids are higher than one found in the log: the server ignores records with a known id.</summary>
    protected static void KeepNextIDAbove(int id)
    {
        if (Preferences.GetInt(NEXT_MODIFICATION_ID_KEY) <= id) Preferences.Set(NEXT_MODIFICATION_ID_KEY, id + 1);
    }

    protected void RaiseOnModificationsSaved(ModificationInfo[] modifications) => Events.Tell(OnModificationsSaved, modifications);

    protected void SaveLatestAppliedIDs()
    {
        var json = new JSONClass();
        foreach (var (device, id) in currentLatestAppliedIDs) json[device] = new JSONData(id);
        Preferences.Set(LATEST_APPLIED_MODS, StrictJson.Write(json));
        Preferences.Save();
    }
}
