namespace Spindrift.PublisherSdk;

/// <summary>
/// Keeps ads away while another ad, a form or a page fills the screen. An ad type is free again when the last reason for blocking it is
/// gone.
/// </summary>
public sealed class AdvertisingBlockerManager
{
    public const string FullScreenAdBlocker = "OBSDK_AdBlocker_FullScreenAd", CmpAdBlocker = "OBSDK_AdBlocker_CMP",
        WebViewAdBlocker = "OBSDK_AdBlocker_WebView";

    static readonly AdType[] s_types = [AdType.RewardedVideo, AdType.Interstitial, AdType.Banner];

    readonly HashSet<string>[] _reasons = [[], [], []];

    /// <summary>Raised when an ad type is locked for the first time, and when its last lock is released.</summary>
    public event Action<AdType>? Changed;

    public bool IsAdAvailable(AdType type) => ReasonsOf(type).Count == 0;

    public void LockAd(AdType type, string reason)
    {
        if (ReasonsOf(type).Add(reason) && ReasonsOf(type).Count == 1) Events.Tell(Changed, type);
    }

    public void UnlockAd(AdType type, string reason)
    {
        if (ReasonsOf(type).Remove(reason) && IsAdAvailable(type)) Events.Tell(Changed, type);
    }

    public void LockAllAdTypes(string reason)
    {
        foreach (var type in s_types) LockAd(type, reason);
    }

    public void UnlockAllAdTypes(string reason)
    {
        foreach (var type in s_types) UnlockAd(type, reason);
    }

    internal void Watch(IConsentManager? consent, IWebView? pages)
    {
        consent?.OnConsentFormShowed += () => LockAllAdTypes(CmpAdBlocker);
        consent?.OnConsentFormClosed += () => UnlockAllAdTypes(CmpAdBlocker);
        pages?.OnShowed += () => LockAllAdTypes(WebViewAdBlocker);
        pages?.OnClosed += () => UnlockAllAdTypes(WebViewAdBlocker);
    }

    HashSet<string> ReasonsOf(AdType type) => Array.IndexOf(s_types, type) is >= 0 and var index ? _reasons[index] : [];
}
