namespace Spindrift.PublisherSdk;

/// <summary>The ids by which two services know this player. The back ends are told of each change.</summary>
public sealed class UserInfo
{
    public event Action<string>? FirebaseIDChanged, AppsFlyerIDChanged;

    public string FirebaseID { get; private set; } = "";

    public string AppsFlyerID { get; private set; } = "";

    static IUserIdStorageSetter Storage => Orbisk.ServiceLocator.Resolve<IUserIdStorageSetter>()!;

    public void SetFirebaseID(string id)
    {
        if (id == FirebaseID) return;
        Events.Tell(FirebaseIDChanged, FirebaseID = id);
        Storage.SetFirebaseId(id);
    }

    public void SetAppsFlyerID(string id)
    {
        if (id == AppsFlyerID) return;
        Events.Tell(AppsFlyerIDChanged, AppsFlyerID = id);
        Storage.SetAppsFlyerId(id);
    }
}
