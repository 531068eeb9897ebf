using static Spindrift.Framework.ModificationsSyncConstants;

namespace Spindrift.Framework;

/// <summary>
/// Keeps the log of what the server has not confirmed, and how much of each device's modifications has arrived here. Main thread only.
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

    /// <summary>Another one each time it is read. The count is saved with the next pass.</summary>
    protected static int NextModificationID
    {
        get
        {
            var id = Preferences.GetInt(NEXT_MODIFICATION_ID_KEY);
            Preferences.Set(NEXT_MODIFICATION_ID_KEY, id + 1);
            return id;
        }
    }

    /// <param name="flush">Asks for the log to be written.</param>
    public abstract void StoreModification(UDModification modification, bool flush);

    public abstract void StoreModifications(IReadOnlyList<UDModification> modifications, bool flush);

    /// <summary>By device. It is the store's own map, not a copy.</summary>
    public virtual Dictionary<string, int> GetLastestAppliedIDs() => currentLatestAppliedIDs;

    /// <summary>Devices that are not named keep theirs.</summary>
    public virtual void SetLatestAppliedIDs(Dictionary<string, int> ids)
    {
        foreach (var (device, id) in ids) currentLatestAppliedIDs[device] = id;
        SaveLatestAppliedIDs();
    }

    public abstract void FlushModifications();

    /// <summary>Hands the oldest records to the callback, at once or later: so many, or all for less than 1.</summary>
    public abstract void GetStoredModifications(int amount);

    public abstract void DeleteModificationsFromStorage(List<int> ids);

    public abstract void DeleteAllModificationsFromStorage();

    /// <summary>For an id that was found in the log: the server would skip a second record that had it.</summary>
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
