namespace Spindrift.PublisherSdk;

/// <summary>
/// The ids by which the services know this player, shared between modules. The getters return false while there is no id.
/// </summary>
public interface IUserIdStorage
{
    event Action<string>? AdvertisingCustomIdChanged, AppsFlyerIdChanged, FirebaseIdChanged;

    bool GetAdvertisingCustomId(out string id);

    bool GetAppsFlyerId(out string id);

    bool GetFirebaseId(out string id);
}

public interface IUserIdStorageSetter
{
    void SetAdvertisingCustomId(string? id);

    /// <summary>Sets the attribution id, which is also used as the id for ads.</summary>
    void SetAppsFlyerId(string? id);

    void SetFirebaseId(string? id);
}

sealed class UserIdStorage : IUserIdStorage, IUserIdStorageSetter
{
    string _advertisingCustomId = "", _appsFlyerId = "", _firebaseId = "";

    public event Action<string>? AdvertisingCustomIdChanged, AppsFlyerIdChanged, FirebaseIdChanged;

    public bool GetAdvertisingCustomId(out string id) => (id = _advertisingCustomId) != "";

    public bool GetAppsFlyerId(out string id) => (id = _appsFlyerId) != "";

    public bool GetFirebaseId(out string id) => (id = _firebaseId) != "";

    public void SetAdvertisingCustomId(string? id) => Set(ref _advertisingCustomId, id, AdvertisingCustomIdChanged);

    public void SetAppsFlyerId(string? id)
    {
        Set(ref _appsFlyerId, id, AppsFlyerIdChanged);
        SetAdvertisingCustomId(id);
    }

    public void SetFirebaseId(string? id) => Set(ref _firebaseId, id, FirebaseIdChanged);

    static void Set(ref string stored, string? id, Action<string>? changed)
    {
        id = id?.Trim() ?? "";
        if (id != stored) Events.Tell(changed, stored = id);
    }
}
