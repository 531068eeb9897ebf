/*
 * Passes news about the device, the SDK start, the consent form and the player's origin on to the
 * analytics back ends. UserAnalyticsService implements the Send methods by calling Each, which
 * runs them on the back ends of its category. Ids and conversions are not sent by callers: they
 * arrive through the events of UserInfo and of the registered conversion sources, and go to back
 * ends that take them through IUserIdAnalytics or IConversionAnalytics. App state changes reach
 * the back ends in the same way, through handlers set in the constructor.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports the device, where its player came from, and when sessions begin and end.</summary>
public interface IUserAnalyticsService
{
    IUserAnalyticsInfo UserAnalyticsInfo { get; }

    void SendUserInfo();

    void SendOrbiskSdkInitialized(OrbiskInitInfo initInfo);

    void SendCmpClosed(CmpInfo info);

    void SendTryShowUpdateCmp(int formNumber);

    void RegisterConversionSource(IConversionSource conversionSource);
}

public interface IUserAnalytics
{
    void SendUserInfo(IUserAnalyticsInfo info, IReadOnlyDictionary<string, object> data);

    /// <summary>
    /// The empty default bodies let a back end implement just the reports it can use; SendUserInfo
    /// has none and must be written.
    /// </summary>
    void SendAppBackground() { }

    void SendAppForeground() { }

    void SendOrbiskSdkInitialized(OrbiskInitInfo initInfo) { }

    void SendCmpClosed(CmpInfo info) { }

    void SendTryShowUpdateCmp(int formNumber) { }
}

public interface IUserIdAnalytics
{
    void SendAppsFlyerID(string id);

    void SendFirebaseID(string id);
}

public interface IConversionAnalytics
{
    void SendConversion(string serviceName, IReadOnlyDictionary<string, object> data);
}

/// <summary>Knows which campaign or link brought the player.</summary>
public interface IConversionSource
{
    event Action<IConversionSource, IReadOnlyDictionary<string, object>>? OnConversionDataReceived;

    string ServiceName { get; }
}

sealed class UserAnalyticsService : Category<IUserAnalytics>, IUserAnalyticsService
{
    public UserAnalyticsService(IUserAnalyticsInfo info, UserInfo ids)
    {
        UserAnalyticsInfo = info;
        AppState.OnBackground += () => Each(static backEnd => backEnd.SendAppBackground());
        AppState.OnForeground += () => Each(static backEnd => backEnd.SendAppForeground());
        ids.FirebaseIDChanged += id => Each<IUserIdAnalytics>(backEnd => backEnd.SendFirebaseID(id));
        ids.AppsFlyerIDChanged += id => Each<IUserIdAnalytics>(backEnd => backEnd.SendAppsFlyerID(id));
    }

    public IUserAnalyticsInfo UserAnalyticsInfo { get; }

    /// <summary>
    /// The back ends are called from the callback of GetUserInfo, so they are reached only once the
    /// data have been gathered.
    /// </summary>
    public void SendUserInfo() => UserAnalyticsInfo.GetUserInfo(data => Each(backEnd => backEnd.SendUserInfo(UserAnalyticsInfo, data)));

    public void SendOrbiskSdkInitialized(OrbiskInitInfo initInfo) => Each(backEnd => backEnd.SendOrbiskSdkInitialized(initInfo));

    public void SendCmpClosed(CmpInfo info) => Each(backEnd => backEnd.SendCmpClosed(info));

    public void SendTryShowUpdateCmp(int formNumber) => Each(backEnd => backEnd.SendTryShowUpdateCmp(formNumber));

    public void RegisterConversionSource(IConversionSource conversionSource)
    {
        // Removing a handler that was not added does nothing, so registering the same source twice
        // still leaves one subscription and one report per conversion.
        conversionSource.OnConversionDataReceived -= SendConversion;
        conversionSource.OnConversionDataReceived += SendConversion;
    }

    void SendConversion(IConversionSource source, IReadOnlyDictionary<string, object> data) =>
        Each<IConversionAnalytics>(backEnd => backEnd.SendConversion(source.ServiceName, data));
}
