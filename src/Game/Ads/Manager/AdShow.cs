namespace Spindrift.Ads;

/// <summary>
/// One full-screen ad, from the request until it has been answered and has closed. The game is muted meanwhile. Whatever the provider does
/// or fails to do, there is exactly one answer, and an end.
/// </summary>
sealed class AdShow(BaseAdvertisementProvider provider, string location, bool isInterstitial, Action<AdShowResult> answer, Action ended)
{
    /// <summary>Real seconds to wait for the provider: before an ad is on screen, and for one that does not close.</summary>
    internal const float Patience = 5, LongestAd = 180;

    float _silence, _shown;
    bool _isOpened, _isClosed, _isAnswered, _isOver;

    /// <summary>Whether an interstitial is shown, possibly in place of a rewarded ad.</summary>
    internal bool IsInterstitial => isInterstitial;

    bool IsOnScreen => _isOpened && !_isClosed;

    internal void Begin(Component runner)
    {
        if (isInterstitial)
        {
            provider.InterstitialAdOpened += Opened;
            provider.InterstitialAdClosed += Closed;
        }
        else
        {
            provider.RewardedAdOpened += Opened;
            provider.RewardedAdClosed += Closed;
        }
        AudioManager.Instance?.MuteTemporary(this);
        try
        {
            if (isInterstitial) provider.ShowAds(location, Answer);
            else provider.ShowRewardedAds(location, Answer);
        }
        catch (Exception e)
        {
            Log.Exception(e, provider);
            GiveUp(e.Message);
        }
        runner.Run(Watch());
    }

    /// <summary>Ends the show as failed. Anything that the provider reports later is ignored.</summary>
    internal void GiveUp(string why)
    {
        Answer(AdShowResult.Failure(location, why));
        End();
    }

    IEnumerator Watch()
    {
        while (!_isOver)
        {
            yield return null;
            _silence += Time.UnscaledDelta;
            var isShown = IsOnScreen && provider.IsShowing;
            if (isShown && (_shown += Time.UnscaledDelta) < LongestAd) _silence = 0;
            if (_silence > Patience) GiveUp("No answer");
        }
    }

    void Opened(FullScreenEventArgs ad) => (_isOpened, _silence) = (true, 0);

    void Closed(FullScreenEventArgs ad)
    {
        DebugConsole.Log(isInterstitial ? "AdvertisementManager::OnInterstitialClosed" : "AdvertisementManager::OnRewardedClosed");
        (_isClosed, _silence) = (true, 0);
        if (_isAnswered) End();
        else AudioManager.Instance?.UnmuteTemporary(this);      // the reward may still come
    }

    void Answer(AdShowResult result)
    {
        if (_isAnswered) return;
        _isAnswered = true;
        if (!result.IsFinished || !IsOnScreen) End();       // first: the callback may ask for the next ad
        answer(result);
    }

    void End()
    {
        if (_isOver) return;
        _isOver = true;
        provider.InterstitialAdOpened -= Opened;
        provider.InterstitialAdClosed -= Closed;
        provider.RewardedAdOpened -= Opened;
        provider.RewardedAdClosed -= Closed;
        AudioManager.Instance?.UnmuteTemporary(this);
        ended();
    }
}
