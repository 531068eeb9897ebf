/*
 * Plays out one scripted ad ending at a time, raising the provider events and answering the
 * callback as a network would. Show takes the ending from Next and either throws, refuses at once
 * or runs Play as a coroutine over several frames. The showing flag, the fill and the initialized
 * state together decide whether an ad is ready. Tests can also raise the load, payment and close
 * events themselves.
 */
using Spindrift.Ads;
using Spindrift.Dormant;

namespace Spindrift.Tests;

/// <summary>A provider whose next ad ends as it is told; those after it are watched. An ad lasts a second, and so does a load.</summary>
sealed class ScriptedProvider : ThreadedAdvertisementProvider
{
    public const string Network = "Script";

    bool _isShowing;

    public AdEnding Next { get; set; }

    public bool HasFill { get; set; } = true;

    public bool IsOnline { get; set; } = true;

    public float InterstitialPays { get; set; } = 0.25f;

    /// <summary>How often somebody has asked whether a rewarded ad is ready.</summary>
    public int Asked { get; private set; }

    public List<string> Shown { get; } = [];

    public override bool IsShowing => _isShowing;

    public override bool IsReachable => IsOnline;

    public override RewardedEventArgs CurrentLoadedRewarded => new(Network, "", "", 0.5f);

    public override InterstitialEventArgs CurrentLoadedInterstitial => new(Network, "", "", InterstitialPays);

    public override bool IsAdsReady(string location) => initialized && HasFill && !_isShowing;

    /// <summary>
    /// The comparison only serves to count the question inside the expression; the answer is the
    /// same as for an interstitial.
    /// </summary>
    public override bool IsRewardedAdsReady(string location) => ++Asked > 0 && IsAdsReady(location);

    public override void ShowAds(string location, Action<AdShowResult>? callback) => Show(location, callback!, isRewarded: false);

    public override void ShowRewardedAds(string location, Action<AdShowResult>? callback) => Show(location, callback!, isRewarded: true);

    public override void LoadBanner(string location, BannerSize size, BannerPosition position)
    {
        OnBannerLoaded(new(location));
        OnBannerShown(new(location));
    }

    /// <summary>
    /// Besides restoring the fill it announces a rewarded load, so listeners hear of it without
    /// asking. No interstitial event is raised.
    /// </summary>
    public void Fill()
    {
        HasFill = true;
        OnRewardedLoaded(CurrentLoadedRewarded);
    }

    public void Pay(bool isRewarded)
    {
        if (isRewarded) OnRewardedPaid(CurrentLoadedRewarded);
        else OnInterstitialPaid(CurrentLoadedInterstitial);
    }

    public void Close(bool isRewarded)
    {
        _isShowing = false;
        if (isRewarded) OnRewardedClosed(CurrentLoadedRewarded);
        else OnInterstitialClosed(CurrentLoadedInterstitial);
    }

    protected override void DoInitialize() { }

    /// <summary>
    /// Drops an ad still marked as showing without a closed event or an answer.
    /// </summary>
    protected override void DoDeinitialize() => _isShowing = false;

    void Show(string location, Action<AdShowResult> callback, bool isRewarded)
    {
        var ending = Next;
        // Reset before anything can fail, so even a show that throws uses up its ending and the
        // next one is simply watched.
        Next = AdEnding.Watched;
        if (ending == AdEnding.Throws) throw new InvalidOperationException(AdEndings.Planted);
        // The refusal comes inside the call, before the caller has control back.
        if (!HasFill) callback(AdShowResult.NotAvailable(location));
        else Run(Play());

        IEnumerator Play()
        {
            Shown.Add(isRewarded ? "rewarded" : "interstitial");
            yield return null;
            if (ending == AdEnding.DisplayFails) callback(new(location, AdsResult.Failed, 7, "Broken", Network));
            // A failed display has answered by now and Silence never does. Neither raises an
            // opened event or sets the showing flag.
            if (ending is AdEnding.DisplayFails or AdEnding.Silence) yield break;
            _isShowing = true;
            if (ending == AdEnding.OtherThread)
            {
                // Not a task: one that is waited for may run on the waiting thread.
                var other = new Thread(() => Open(OnRewardedOpenedThreaded, OnInterstitialOpenedThreaded)) { IsBackground = true };
                other.Start();
                Assert.True(other.Join(TimeSpan.FromSeconds(30)), "The other thread waits for this one");
                // Gives the game's own thread time to take over what the other thread reported
                // before the ad goes on.
                yield return Wait.RealSeconds(0.1f);
            }
            else
            {
                Open(OnRewardedOpened, OnInterstitialOpened);
            }
            // An interstitial is answered as soon as it opens, a rewarded ad only after it has
            // closed.
            if (!isRewarded) Answer(AdsResult.Finished);
            Pay(isRewarded);
            yield return Wait.RealSeconds(1);
            // Vanishes lowers the flag without a closed event, while Stays keeps it up. A rewarded
            // ad gets no answer in either case.
            if (ending == AdEnding.Vanishes) _isShowing = false;
            if (ending is AdEnding.Vanishes or AdEnding.Stays) yield break;
            Close(isRewarded);
            // Half a second lies between closing and the answer, so a listener that takes the
            // close for a refusal is wrong for RewardLate and right for ClosedEarly.
            if (ending is AdEnding.RewardLate or AdEnding.ClosedEarly) yield return Wait.RealSeconds(0.5f);
            if (isRewarded) Answer(ending == AdEnding.ClosedEarly ? AdsResult.Skipped : AdsResult.Finished);
            if (ending == AdEnding.AnswersTwice) Answer(AdsResult.Finished);
        }

        void Answer(AdsResult result) => callback(new(location, result, Network));

        void Open(Action<RewardedEventArgs> rewarded, Action<InterstitialEventArgs> interstitial)
        {
            if (isRewarded) rewarded(CurrentLoadedRewarded);
            else interstitial(CurrentLoadedInterstitial);
        }
    }
}
