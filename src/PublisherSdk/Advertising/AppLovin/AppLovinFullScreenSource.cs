/*
 * Runs the cycle of load, show and reload for rewarded and interstitial ads. Show sets the flags,
 * asks the network and starts Watch, while news from the network comes in through Follow. A show
 * ends in End, which tells ShowFailed or Closed and loads the next ad. If the network stays silent
 * or the ad stays too long, Watch makes up the missing news and sends it the same way through the
 * mediator.
 */
namespace Spindrift.PublisherSdk;

/// <summary>
/// Keeps one full-screen ad loaded. Every show ends, whatever the network does: one that did not would block all ads for good. All times
/// are real seconds, since the game stands still while it waits for an ad.
/// </summary>
abstract class AppLovinFullScreenSource(
    AppLovinAdvertisingMediatorImplementor mediator, AdType type, AdFormat format, string unit, string name, AdCloseRule closeRule)
    : AppLovinSource(mediator, type, format, unit, name)
{
    /// <summary>How many seconds the network may be silent with nothing on the screen, and how long an ad may stay there.</summary>
    const float Patience = 3, LongestAd = 150;

    /// <summary>A failed load is repeated after 2, 4, 8, … seconds, up to 2 to this power.</summary>
    const int MostDoublings = 6;

    Routine? _reload, _watch;
    int _retryAttempt;
    /// <summary>
    /// Starts as true so that a reward before the first show is refused; Show sets it to false.
    /// </summary>
    bool _isLoaded, _isShowing, _isDisplayed, _isFullyWatched = true;

    public override bool IsAdAvailable => _isLoaded && Network.IsReady(Format);

    public override void AdNeeded(string placement)
    {
        base.AdNeeded(placement);
        if (_isLoaded && !IsAdAvailable) Reload();      // the ad has expired without notice
    }

    public override void Show(string placement)
    {
        CachedPlacement = placement;
        (_isLoaded, _isShowing, _isDisplayed, _isFullyWatched) = (false, true, false, false);
        // The flags must be set by now, since the network may send its news within the calls
        // below.
        Tell(AdStep.TryShow, LoadedInfo);
        // Checked again because the show may have ended inside TryShow; a watch started then would
        // have nothing to end.
        if (TryShow() && _isShowing) _watch = Orbisk.Runner.Run(Watch());
    }

    public override void DestroyLoadedAd()
    {
        if (!IsAdAvailable || !Orbisk.Settings.AppLovinSdkSettings.AdDestroyEnabledAdTypes.HasFlag(AdType)) return;
        Tell(AdStep.TryDestroy, LoadedInfo);
        if (!Network.Discard(Format))
        {
            Tell(AdStep.DestroyFailed, LoadedInfo, error: new(0, "The network keeps the ad"));
            return;
        }
        // Told before LoadedInfo is cleared, so that the record still describes the destroyed ad.
        Tell(AdStep.Destroy, LoadedInfo);
        (_retryAttempt, LoadedInfo) = (0, null);
        Reload();
    }

    protected override bool Follow(AdNews news)
    {
        switch (news.What)
        {
            case AdHappening.Loaded:
                (_isLoaded, _retryAttempt) = (true, 0);
                Tell(AdStep.Loaded, news, AdActionResultType.Success);
                return true;
            case AdHappening.LoadFailed:
                _isLoaded = false;
                _reload?.Stop();
                // The first failure waits 1 << 1 = 2 seconds, the sixth 64, and so does each one
                // after it until an ad loads or is destroyed.
                _reload = Orbisk.Runner.Run(1 << Math.Min(MostDoublings, ++_retryAttempt), LoadAd);
                Tell(AdStep.LoadFailed, news, AdActionResultType.Error);
                return true;
            // A repeated Displayed fails this condition and falls to the default, which returns
            // false and keeps it from the game.
            case AdHappening.Displayed when _isShowing && !_isDisplayed:
                _isDisplayed = true;
                Tell(AdStep.Show, news, AdActionResultType.Success);
                return true;
            case AdHappening.DisplayFailed when _isShowing:
                _isFullyWatched = true;     // from here on no reward is accepted
                End(AdStep.ShowFailed, news, AdActionResultType.Error);
                return true;
            // Does not ask for _isShowing: a reward that comes after Hidden is still told, once,
            // although Closed has then gone out as Skip.
            case AdHappening.ReceivedReward when !_isFullyWatched:
                FullyWatched(news);
                return true;
            case AdHappening.Hidden when _isShowing:
                // An interstitial counts as watched whenever it closes. A rewarded ad gives
                // Success only if its reward came before this.
                if (AdType == AdType.Interstitial) FullyWatched(news);
                End(AdStep.Closed, news, _isFullyWatched ? AdActionResultType.Success : AdActionResultType.Skip);
                return true;
            case AdHappening.RevenuePaid:
                Tell(AdStep.ImpressionReceived, news);
                return true;
            default:
                // The base class has already told the click, so here it only has to be passed on
                // to the game.
                return news.What == AdHappening.Clicked;
        }
    }

    void FullyWatched(AdNews news)
    {
        _isFullyWatched = true;
        Tell(AdStep.FullyWatched, news);
    }

    void End(AdStep step, AdNews news, AdActionResultType result)
    {
        // Cleared before telling, so that a second Hidden or DisplayFailed is ignored.
        _isShowing = false;
        _watch?.Stop();
        Tell(step, news, result);
        Reload();
    }

    void Reload()
    {
        _isLoaded = false;
        LoadAd();
    }

    IEnumerator Watch()
    {
        // The rule can only shorten the limit: 30 seconds gives 30, 200 gives 150.
        var closesAt = Orbisk.Settings.AppLovinSdkSettings.IsAdCloseEnabled && closeRule.Allows(LoadedInfo?.NetworkName ?? "")
            ? Math.Min(closeRule.Seconds, LongestAd)
            : LongestAd;
        float silent = 0, shown = 0;
        while (silent < Patience && shown < closesAt)
        {
            yield return null;
            // Silence starts again from 0 whenever the network shows something, while the time on
            // the screen adds up.
            if (Network.IsShowing) (silent, shown) = (0, shown + Time.UnscaledDelta);
            else silent += Time.UnscaledDelta;
        }
        // Cleared before Hide, whose news may reach End at once; End would otherwise stop this
        // routine while it is running.
        _watch = null;
        if (shown >= closesAt) Tell(AdStep.AutoClosed, LoadedInfo);
        Network.Hide(Format);
        // Needed only if Hide brought no closing news. An ad that was displayed ends as Closed,
        // any other as ShowFailed.
        if (_isShowing) Fail(_isDisplayed ? AdHappening.Hidden : AdHappening.DisplayFailed, "No answer");
    }
}

sealed class AppLovinRewardedSource(AppLovinAdvertisingMediatorImplementor mediator, AppLovinSdkSettings settings)
    : AppLovinFullScreenSource(
        mediator, AdType.RewardedVideo, AdFormat.Rewarded, settings.RewardedUnit, nameof(AppLovinRewardedSource), settings.RewardedAdClose);

sealed class AppLovinInterstitialSource(AppLovinAdvertisingMediatorImplementor mediator, AppLovinSdkSettings settings)
    : AppLovinFullScreenSource(
        mediator, AdType.Interstitial, AdFormat.Interstitial, settings.InterstitialUnit, nameof(AppLovinInterstitialSource),
        settings.InterstitialAdClose);
