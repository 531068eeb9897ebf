/*
 * Sorts incoming deep links into three records, activates them, and reports them to the deep link
 * analytics. The install record can be filled from three places: the preferences in Initialise, a
 * deferred link in OnDeepLinkReceived, and the conversion data in OnConversionDataSuccess. Its
 * flag IsCanBeUpdated links the last two: while it is true, conversion data may still replace the
 * link. Activate and UpdateInstall save the install record before they tell listeners; the startup
 * and foreground records live only in memory.
 */
namespace Spindrift.PublisherSdk;

/// <summary>
/// Keeps three links apart: the one that led to the install, which is kept for good, the one that opened the game, and the last one
/// followed while it ran. Each is reported once.
/// </summary>
public sealed class AppsFlyerDeepLinkService : IDeepLinkService
{
    public const string InstallKey = "OBSDK_APPSFLYER_DEEPLINK_INSTALL", SentInstallHashKey = "OBSDK_APPSFLYER_SENT_INSTALL_HASH";

    readonly AppsFlyerDeepLinkData _install = new(DeepLinkType.Install, true), _startup = new(DeepLinkType.Startup, true),
        _foreground = new(DeepLinkType.Foreground, false);

    internal AppsFlyerDeepLinkService(AppsFlyerEvents events)
    {
        events.DeepLinkReceived += OnDeepLinkReceived;
        events.ConversionDataSuccess += OnConversionDataSuccess;
    }

    /// <summary>
    /// The install link is activated at every launch, while the SDK installs. Later subscribers must read it from the service instead.
    /// </summary>
    public event Action<AppsFlyerDeepLinkData>? DeepLinkDataActivated, DeepLinkDataUpdated;

    public IDeepLinkData InstallDeepLinkData => _install;

    public IDeepLinkData StartupDeepLinkData => _startup;

    public IDeepLinkData LastForegroundDeepLinkData => _foreground;

    public AppsFlyerDeepLinkData? GetDeepLinkData(DeepLinkType type)
    {
        var record = Array.Find([_install, _startup, _foreground], record => record.Type == type);
        if (record is null) Orbisk.Logger.LogError($"Unknown deep link type: {type}");
        return record;
    }

    /// <summary>
    /// Must run before the first callback, since a link restored later would overwrite a newer one.
    /// The stored flag comes back too: if the last run ended before the conversion data arrived,
    /// they can still update the link in this run.
    /// </summary>
    internal void Initialise()
    {
        Note(static () => "Initialising");
        if (!Preferences.Has(InstallKey))
        {
            Note(static () => "No cached install deep link data found.");
        }
        else if (_install.TrySetParametersFromJsonString(Preferences.GetText(InstallKey)) && _install.Data.Count > 0)
        {
            Note(static () => "Install deep link data loaded from cache.");
            // Only raises the event again; nothing is reported, as that belongs to the run in
            // which the link arrived.
            Activate(_install);
        }
    }

    static void Note(Func<string> text) => Orbisk.Logger.LogInfo(() => $"{nameof(AppsFlyerDeepLinkService)}: {text()}");

    /// <summary>
    /// Lifts the entries of click_event to the top level, where the record looks for link, scheme
    /// and host. For example, { a: 1, click_event: { a: 2, b: 3 } } becomes { a: 2, b: 3 }. It
    /// works on a copy, so the received values stay as they were.
    /// </summary>
    static Dictionary<string, object?> Flattened(IReadOnlyDictionary<string, object?> link)
    {
        var flat = link.ToDictionary();
        if (link.GetValueOrDefault("click_event") is not IReadOnlyDictionary<string, object?> click) return flat;
        flat.Remove("click_event");
        CSharpUtility.Add(flat, click, overwrite: true);
        return flat;
    }

    /// <summary>
    /// Compares scheme, host and path only, without regard to case, so links that differ just in
    /// their query still match. The answer is false when either address is missing.
    /// </summary>
    static bool HasOpenedTheGame(Uri? link) =>
        link != null
        && Orbisk.ServiceLocator.Resolve<IPlinthDeepLinkService>()?.StartupDeepLinkData is PlinthDeepLinkData { Uri: { } opening }
        && Uri.Compare(link, opening, UriComponents.Scheme | UriComponents.Host | UriComponents.Path, UriFormat.Unescaped,
            StringComparison.OrdinalIgnoreCase) == 0;

    void OnDeepLinkReceived(AttributedLink link)
    {
        Note(() => $"OnDeepLinkReceived with status: {link.Status}");
        if (link.Status == DeepLinkStatus.NOT_FOUND) Note(static () => "Deferred deep link not found.");
        if (link.Status == DeepLinkStatus.ERROR) Note(() => $"Error while receiving deep link data: {link.Error}");
        if (link.Status != DeepLinkStatus.FOUND) return;
        if (string.IsNullOrWhiteSpace(AppsFlyerDeepLinkData.ValueOf(link.Values)))
        {
            Note(static () => "No deep link value found. Skipping callback.");
            return;
        }
        Note(() => $"Is deep link deferred: {link.IsDeferred}");
        // The values cannot be null here, because a null map has no deep link value and was turned
        // away above.
        var values = Flattened(link.Values!);
        // A deferred link belongs to the install. Any other is the startup link if it matches the
        // address that opened the game and none was activated yet; a second arrival of that same
        // address therefore counts as a foreground link.
        var record = link.IsDeferred ? _install
            : !_startup.IsActivated && HasOpenedTheGame(AppsFlyerDeepLinkData.UriOf(values)) ? _startup
            : _foreground;
        record.SetAndSortData(values);

        // Where tracking is allowed, the conversion data will say more, and they are reported instead.
        if (link.IsDeferred) _install.IsCanBeUpdated = Orbisk.ServiceLocator.Resolve<IAttService>()?.IsTrackingEnabled ?? true;
        // An install link that may still change is not reported yet, but it is activated at once,
        // so the game need not wait for the conversion data.
        if (!link.IsDeferred || !_install.IsCanBeUpdated) Report(record);
        Activate(record);
    }

    void OnConversionDataSuccess(IReadOnlyDictionary<string, object?> data)
    {
        // Lets conversion data through once per install. The service sends them at every launch,
        // and the cleared flag is stored with the link, so later launches stop here.
        if (!_install.IsCanBeUpdated) return;
        _install.IsCanBeUpdated = false;
        if (string.IsNullOrWhiteSpace(AppsFlyerDeepLinkData.ValueOf(data)))
        {
            // The link stays as it is, but the cleared flag has to be saved, or the next launch
            // would accept conversion data again.
            CacheInstall();
            return;
        }
        // Device ids must not be kept or passed on, and the first launch flag says nothing about
        // the link.
        _install.SetAndSortData(
            data.Where(static pair => !AppsFlyerEvents.IsDeviceId(pair.Key) && !AppsFlyerEvents.IsFirstLaunchFlag(pair.Key)));
        Report(_install);
        // Already activated means that a deferred or stored link was announced before, so
        // listeners hear of an update; otherwise this is their first notice.
        if (_install.IsActivated) UpdateInstall();
        else Activate(_install);
    }

    void Activate(AppsFlyerDeepLinkData record)
    {
        record.InvokeActivated();
        // Saved before listeners are told, so that the link is not lost if one of them fails. The
        // startup and foreground links apply to this run only.
        if (record == _install) CacheInstall();
        Note(() => $"Deep link data activated: {record}");
        Events.Tell(DeepLinkDataActivated, record);
    }

    void UpdateInstall()
    {
        _install.InvokeUpdated();
        CacheInstall();
        Note(() => $"Deep link data updated: {_install}");
        Events.Tell(DeepLinkDataUpdated, _install);
    }

    void CacheInstall()
    {
        var text = _install.ToJsonString();
        // Avoids writing to disk when nothing changed, as when a link just restored is activated.
        if (text == Preferences.GetText(InstallKey)) return;
        Preferences.Set(InstallKey, text);
        Preferences.Save();
        Note(() => $"Install deep link data cached: {_install}");
    }

    void Report(AppsFlyerDeepLinkData record)
    {
        if (record == _install)
        {
            // The compared text includes IsCanBeUpdated. Both callers report the install link only
            // once that flag is false, so the flag alone cannot make a known link look new.
            if (!SaveUtility.IsNews(SentInstallHashKey, record.ToJsonString())) return;
            SaveUtility.SaveHash(SentInstallHashKey, record.ToJsonString());
        }
        // The type is added to a separate sorted dictionary, so it does not end up in the record
        // and its stored JSON.
        var report = CSharpUtility.ToSortedDictionary(record.Data, StringComparer.InvariantCultureIgnoreCase);
        report["deep_link_type"] = record.Type.ToString();
        Orbisk.ServiceLocator.Resolve<IDeepLinkAnalyticsService>()?.SendDeepLinkReceived(AppsFlyerAnalyticsService.Name, report!);
    }
}
