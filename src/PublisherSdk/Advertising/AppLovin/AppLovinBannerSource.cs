/*
 * Keeps the wish for a banner apart from its state, so that Show and the network's Loaded news may
 * come in either order. Both end in ShowWhenLoaded, which acts once the banner is wanted, loaded
 * and not yet on the screen. News arrives through Follow, and a failed display starts a timer for
 * a new load while the wish stays.
 */
namespace Spindrift.PublisherSdk;

/// <summary>
/// The banner source. It always counts as available: a banner that is requested before it has loaded is shown once it has.
/// </summary>
sealed class AppLovinBannerSource(AppLovinAdvertisingMediatorImplementor mediator, AppLovinSdkSettings settings)
    : AppLovinSource(mediator, AdType.Banner, AdFormat.Banner, settings.BannerUnit, nameof(AppLovinBannerSource))
{
    /// <summary>Seconds until another banner is loaded in place of one that could not be shown.</summary>
    const int RetryAfter = 5;

    /// <summary>
    /// Revenue news that came before the banner was shown. Only the latest is kept, and
    /// ShowWhenLoaded passes it on.
    /// </summary>
    AdNews? _cachedImpression;
    Routine? _retry;
    bool _isCreated, _isLoaded, _isWanted, _isShown;

    public override bool IsAdAvailable => true;

    public override void Show(string placement)
    {
        (CachedPlacement, _isWanted) = (placement, true);
        Tell(AdStep.TryShow, LoadedInfo);
        // Only the first Show loads; later ones reuse the banner, which stays loaded while it is
        // hidden.
        if (!_isCreated) LoadAd();
        ShowWhenLoaded();
    }

    public override void Hide()
    {
        // Read before the flags are cleared: hiding a banner that was only wanted withdraws the
        // wish without telling Closed.
        var wasShown = _isShown;
        _isWanted = _isShown = false;
        Network.Hide(Format);
        if (wasShown) Tell(AdStep.Closed, LoadedInfo, AdActionResultType.Success);
    }

    public override void DestroyLoadedAd()
    {
        if (!_isCreated) return;
        (_cachedImpression, _isCreated, _isLoaded, CachedPlacement) = (null, false, false, "");
        Priority = AdvertisingPriority.MediationMalfunction;
        Network.Discard(Format);
        LoadAd();
    }

    protected override IEnumerator StartLoadingAd()
    {
        // Set at the call and not at the first step of the routine, so a Show during the wait for
        // bids does not load a second time.
        _isCreated = true;
        return base.StartLoadingAd();
    }

    protected override bool Follow(AdNews news)
    {
        switch (news.What)
        {
            case AdHappening.Loaded:
                _isLoaded = true;
                Tell(AdStep.Loaded, news, AdActionResultType.Success);
                Priority = AdvertisingPriority.MediationRegular;
                ShowWhenLoaded();
                break;
            case AdHappening.LoadFailed:
                Tell(AdStep.LoadFailed, news, AdActionResultType.Error);
                break;
            case AdHappening.DisplayFailed:
                (_isLoaded, _isShown, _cachedImpression) = (false, false, null);
                // Leaves one timer at most, however many failures are reported. The wish is
                // untouched, so the replacement is shown as soon as it has loaded.
                _retry?.Stop();
                _retry = Orbisk.Runner.Run(RetryAfter, LoadAd);
                Tell(AdStep.ShowFailed, news, AdActionResultType.Error);
                break;
            case AdHappening.RevenuePaid:
                if (_isShown) Tell(AdStep.ImpressionReceived, news);
                else _cachedImpression = news;
                break;
        }
        return true;
    }

    void ShowWhenLoaded()
    {
        // A throwing network makes TryShow false, after the failure has already gone through
        // Follow and started the retry.
        if (!_isWanted || !_isLoaded || _isShown || !TryShow()) return;
        if (!_isLoaded) return;     // the network has reported a failure within the show
        (var impression, _cachedImpression, _isShown) = (_cachedImpression, null, true);
        Tell(AdStep.Show, LoadedInfo, AdActionResultType.Success);
        // Told after Show, so that listeners never hear of an impression before the banner it
        // belongs to.
        if (impression != null) Tell(AdStep.ImpressionReceived, impression);
    }
}
