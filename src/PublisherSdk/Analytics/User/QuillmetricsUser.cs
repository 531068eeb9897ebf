/*
 * Turns what UserAnalyticsService reports into Quillmetrics events, each sent with force. The
 * constructor first moves id hashes from old preference keys to the present ones. After that,
 * SendIfNew compares an id with the hash stored under its key, so that the same id is not sent as
 * an event again at the next launch. The other methods keep no state and only build the parameters
 * of their event.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Sends Quillmetrics the player's device, ids and origin, and how the start of the game went.</summary>
sealed class QuillmetricsUser : IUserAnalytics, IUserIdAnalytics, IConversionAnalytics
{
    const string MigratedKey = "Orbisk.Quillmetrics.OldIdKeysMigrated";
    const string AppsFlyerKey = "Orbisk.Analytics.Quillmetrics.AppsFlyerUserIdHash";
    const string FirebaseKey = "Orbisk.Analytics.Quillmetrics.FirebaseUserIdHash";

    readonly IQuillmetrics _analytics;

    public QuillmetricsUser(IQuillmetrics analytics)
    {
        _analytics = analytics;
        if (Preferences.Has(MigratedKey)) return;
        // Copies the old value as it is, so that an id known before the change of keys is still
        // compared with its stored hash.
        if (Preferences.Has("appsFlyerUserId")) Preferences.Set(AppsFlyerKey, Preferences.GetInt("appsFlyerUserId"));
        if (Preferences.Has("firebaseUserId")) Preferences.Set(FirebaseKey, Preferences.GetInt("firebaseUserId"));
        Preferences.Set(MigratedKey, 1);        // written to disk with the next save; if that is lost, migrating again does no harm
    }

    public void SendUserInfo(IUserAnalyticsInfo info, IReadOnlyDictionary<string, object> data) =>
        _analytics.SendEvent("application_start", data, force: true);

    public void SendOrbiskSdkInitialized(OrbiskInitInfo initInfo)
    {
        Dictionary<string, object> data = [], modules = [];
        (data["time_since_startup"], data["sdk_init_time"]) = (initInfo.TimeSinceStartup, initInfo.InitTime);
        // Sums the time that modules spent depending on the player, to be taken off the total
        // below. With a total of 5 and two modules at 1 and 0.5, sdk_init_time_no_user is 3.5.
        var ofPlayer = 0f;
        foreach (var module in initInfo.ModuleInfos)
        {
            Dictionary<string, object> times = [];
            foreach (var record in module.Records) times[record.Name] = record.Time;
            // Set after the records, so the module's own time wins over a record that is also
            // named init_time. Of records with equal names the last one counts.
            times["init_time"] = module.InitTime;
            // Left out when no time depended on the player, because it would only repeat
            // init_time. An InitTime of 2 with 0.5 dependent on the player gives 1.5.
            if (module.UserDependentTime > 0) times["init_time_no_user"] = module.InitTime - module.UserDependentTime;
            ofPlayer += module.UserDependentTime;
            modules[module.Name] = times;
        }
        if (ofPlayer > 0) data["sdk_init_time_no_user"] = initInfo.InitTime - ofPlayer;
        if (modules.Count > 0) data["modules_info"] = modules;
        _analytics.SendEvent("ob_sdk_init", data, force: true);
    }

    public void SendCmpClosed(CmpInfo info)
    {
        Dictionary<string, object> choice = new()
        {
            ["num"] = info.Num, ["tcf_string"] = info.TcfString, ["addtl_consents"] = info.AdditionalConsents,
            ["time"] = CSharpUtility.ToStringInvariant(info.Time, 2, round: true),
        };
        _analytics.SendEvent("cmp_choice", choice, force: true);
    }

    public void SendAppsFlyerID(string id)
    {
        // Done before the comparison, so Quillmetrics gets the id even when it is unchanged or
        // empty and no event follows.
        _analytics.SetAppsFlyerId(id);
        SendIfNew(AppsFlyerKey, "sdk_appsflyer_id", "appsflyer_device_id", id);
    }

    public void SendFirebaseID(string id) => SendIfNew(FirebaseKey, "sdk_fbs_app_instance_id", "app_instance_id", id);

    public void SendConversion(string serviceName, IReadOnlyDictionary<string, object> data)
    {
        Dictionary<string, object> conversion = new() { ["_service"] = serviceName };
        // Without overwriting, an entry called _service in the conversion data cannot replace the
        // name of the source.
        CSharpUtility.Add(conversion, data, overwrite: false);
        _analytics.SendEvent("conversion_info", conversion, force: true);
    }

    /// <summary>Sends an id if it has changed. Only its hash is stored, and that is deleted together with the id.</summary>
    void SendIfNew(string key, string name, string parameter, string id)
    {
        // An empty id means the id is gone. With its hash deleted, the next id counts as a first
        // one and is sent under the plain name.
        if (id == "")
        {
            Preferences.Delete(key);
            return;
        }
        if (!SaveUtility.IsNews(key, id)) return;
        // Must be read before SaveHash, after which a hash would exist in either case. A first
        // AppsFlyer id is sent as sdk_appsflyer_id, a different one later as
        // sdk_appsflyer_id_changed.
        var hadOne = SaveUtility.HashExists(key);
        SaveUtility.SaveHash(key, id);
        _analytics.SendEvent(hadOne ? name + "_changed" : name, new Dictionary<string, object> { [parameter] = id }, force: true);
    }
}
