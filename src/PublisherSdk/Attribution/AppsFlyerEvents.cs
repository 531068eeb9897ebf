/*
 * Stands between the raw callbacks of IAttribution and the rest of the SDK: it logs each callback
 * that it passes on, and raises its own event of the same name. Links and errors go through
 * PassLink and Pass, conversion data are parsed from JSON first, and deep links are passed on with
 * any status. The constructor subscribes to everything, so an instance must exist before the
 * attribution service is initialised. The two static key tests are shared by the classes that
 * filter conversion data.
 */
namespace Spindrift.PublisherSdk;

/// <summary>The attribution service's callbacks, checked and logged. Resolve it from the locator.</summary>
public sealed class AppsFlyerEvents
{
    const string Tag = "AppsFlyerEvents: ";

    internal AppsFlyerEvents(IAttribution attribution)
    {
        // The lambda reads the event when the callback comes, so listeners added after
        // construction are called too. Passing the event's value directly here would fix the list
        // while it is still empty.
        attribution.InviteLinkGenerated += link => PassLink(InviteLinkGenerated, "Invite", link);
        attribution.CrossPromoLinkGenerated += link => PassLink(CrossPromoLinkGenerated, "CrossPromo", link);
        attribution.InviteLinkGeneratedFailure += error => Pass(InviteLinkGeneratedFailure, "Invite link generation failed: ", error);
        attribution.ConversionDataFail += error => Pass(ConversionDataFail, "Conversion data error: ", error);
        attribution.ConversionDataSuccess += OnConversionData;
        attribution.DeepLinkReceived += OnDeepLink;
    }

    public event Action<string>? InviteLinkGenerated, InviteLinkGeneratedFailure, CrossPromoLinkGenerated, ConversionDataFail;

    public event Action<IReadOnlyDictionary<string, object?>>? ConversionDataSuccess;

    public event Action<AttributedLink>? DeepLinkReceived;

    /// <summary>Whether an entry of the conversion data identifies this device, and so must not be passed on.</summary>
    internal static bool IsDeviceId(string key) =>
        key.Equals("idfa", StringComparison.OrdinalIgnoreCase) || key.Equals("advertising_id", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Tells apart the entry that can differ between launches while the origin stays the same.
    /// AppsFlyerConversionSource leaves it out of its hash, or an old conversion would seem new.
    /// </summary>
    internal static bool IsFirstLaunchFlag(string key) => key.Equals("is_first_launch", StringComparison.OrdinalIgnoreCase);

    static void Pass(Action<string>? listeners, string note, string text)
    {
        Orbisk.Logger.LogInfo(Tag + note + text);
        Events.Tell(listeners, text);
    }

    static void PassLink(Action<string>? listeners, string kind, string link)
    {
        // A blank link ends here with a warning, so listeners get only links with some text.
        if (string.IsNullOrWhiteSpace(link)) Orbisk.Logger.LogWarning($"{Tag}Empty {kind} link generated: {link}");
        else Pass(listeners, kind + " link generated: ", link);
    }

    void OnConversionData(string json)
    {
        if (string.IsNullOrWhiteSpace(json)) return;
        // Three outcomes: text that yields null is logged as an error, an object with entries is
        // passed on, and anything else, such as an empty object or an array, is dropped without a
        // log entry.
        switch (JsonUtility.Deserialize(json))
        {
            case null:
                Orbisk.Logger.LogError($"{Tag}Error while parsing ConversionData! ConversionData: {json}; Exception: it is no JSON");
                break;
            case Dictionary<string, object?> { Count: > 0 } data:
                Orbisk.Logger.LogInfo(Tag + "ConversionDataSuccess");
                Events.Tell<IReadOnlyDictionary<string, object?>>(ConversionDataSuccess, data);
                break;
        }
    }

    void OnDeepLink(AttributedLink link)
    {
        // The flag only sets the log level. Among the known errors HTTP_STATUS_CODE alone is
        // logged as an error and the others as information, while an unknown status is always an
        // error.
        var (isError, text) = link.Status switch
        {
            DeepLinkStatus.FOUND => (false, "Deep link received"),
            DeepLinkStatus.NOT_FOUND => (false, "Deep link not found"),
            DeepLinkStatus.ERROR => (link.Error == DeepLinkError.HTTP_STATUS_CODE, $"Deep link error: {link.Error}"),
            _ => (true, $"Unknown deep link status: {link.Status}"),
        };
        Orbisk.Logger.Log(isError ? LogLevel.Error : LogLevel.Info, Tag + text);
        // Raised for failures as well, so a listener must check the status itself, as
        // AppsFlyerDeepLinkService does.
        Events.Tell(DeepLinkReceived, link);
    }
}
