/*
 * Plays the part of an ad network: it loads, shows and hides ads, reports the steps through News,
 * and misbehaves on demand as Fault says. Load fills the format's slot after a delay. Show then
 * opens a HouseAd or brings up the one HouseBanner, and a HouseAd's Ended callback reports reward
 * and closing. Full-screen ads run one at a time, held in _shown. A banner hidden in the very
 * frame in which a full-screen ad opens counts as interrupted, and resumes later with the same
 * advertiser.
 */
using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;
using Spindrift.PublisherSdk;

namespace Spindrift.Outside;

/// <summary>
/// Stands in for an ad network, with ads drawn by the game itself. It needs no internet and respects the consent: without it, it stores no
/// user id, does not remember where ads were seen, and reports no impressions.
/// </summary>
public sealed class HouseAds : IFallibleAdNetwork
{
    public const string Name = "House";

    /// <summary>Real seconds to load an ad, and between two attempts to load a banner.</summary>
    public const float LoadTime = 1, BannerRetry = 10;

    sealed class Slot(double revenue)
    {
        public readonly double Revenue = revenue;
        public string Unit = "";
        public bool IsLoaded;
        public Routine? Loading;
    }

    /// <summary>The state of each ad format, indexed by <see cref="AdFormat"/>.</summary>
    readonly Slot[] _slots = [new(0.012), new(0.006), new(0.0002)];

    readonly Dictionary<string, int> _seenAt = [];
    HouseAd? _shown;
    HouseBanner? _banner;
    /// <summary>
    /// _seen counts the stories handed out. _bannerHiddenIn is the frame of the last Hide for a
    /// banner, or -1 if none was visible then.
    /// </summary>
    int _seen, _bannerHiddenIn = -1;
    bool _isBannerInterrupted;

    public event Action<AdNews>? News;

    public AdFault Fault { get; set; }

    public string Version => "1.0";

    public string CountryCode => Game.Current.Devices.Machine.Region;

    public bool IsReachable => Fault != AdFault.Unreachable;

    public bool IsShowing => _shown != null;

    public float BannerHeight => HouseBanner.Height;

    public Consent Consent
    {
        get;
        set
        {
            field = value;
            if (!value.HasFlag(Consent.Storage)) UserId = "";
            if (!value.HasFlag(Consent.PersonalAds)) _seenAt.Clear();
        }
    }

    /// <summary>
    /// An id that arrives without storage consent is dropped, not kept for later, so Consent has to
    /// be set first.
    /// </summary>
    public string UserId { get; set => field = Consent.HasFlag(Consent.Storage) ? value : ""; } = "";

    bool HasFill => Fault is not (AdFault.NoFill or AdFault.Unreachable);

    public void Start(Action started) => started();

    public void Load(AdFormat format, string unit)
    {
        var slot = _slots[(int)format];
        // Cancels a pending answer or banner retry, so that a format has one at a time. IsLoaded
        // is left alone: an ad loaded earlier stays ready until Answer overwrites it.
        slot.Loading?.Stop();
        (slot.Unit, slot.Loading) = (unit, After(LoadTime, Answer));

        void Answer()
        {
            // HasFill is read now, not when Load was called, so a Fault changed during the wait
            // counts.
            slot.IsLoaded = HasFill;
            // Scheduled before the news goes out, so that a listener who replies with Load stops
            // this retry instead of adding a second load.
            if (!HasFill && format == AdFormat.Banner) slot.Loading = After(BannerRetry, Answer);
            if (HasFill) Tell(new(format, AdHappening.Loaded, Info(format, "", _seen)));
            else Tell(new(format, AdHappening.LoadFailed, Error: new(204, "No fill")));
        }
    }

    public bool IsReady(AdFormat format) => _slots[(int)format].IsLoaded && HasFill;

    public void Show(AdFormat format, string placement)
    {
        // Must be worked out before the next line clears IsLoaded.
        var canShow = IsReady(format) && !IsShowing && Fault != AdFault.DisplayFails;
        // A full-screen ad is used up even if the show then throws, stays silent or fails, and
        // needs a new Load. A banner stays loaded.
        if (format != AdFormat.Banner) _slots[(int)format].IsLoaded = false;
        if (Fault == AdFault.Throws) throw new InvalidOperationException("A planted fault of the house's ads");
        if (Fault == AdFault.Silence) return;
        if (!canShow)
        {
            Tell(new(format, AdHappening.DisplayFailed, Info(format, placement, _seen), new(-4205, "The ad cannot be shown")));
            return;
        }
        // Resuming takes no new story and reports no second revenue. _banner is not null here,
        // because the flag is set only after a visible banner was hidden.
        if (format == AdFormat.Banner && _isBannerInterrupted)
        {
            _isBannerInterrupted = false;
            _banner!.Show();        // the same advertiser goes on, who has paid
            return;
        }
        var story = NextStory(placement);
        var info = Info(format, placement, story);
        if (format != AdFormat.Banner) Open(format, story, info);
        else (_banner ??= HouseBanner.Make()).Show(story);
        if (Consent.HasFlag(Consent.AdMeasurement)) Tell(new(format, AdHappening.RevenuePaid, info));
    }

    public void Hide(AdFormat format)
    {
        if (format != AdFormat.Banner)
        {
            _shown?.End();
            return;
        }
        (_isBannerInterrupted, _bannerHiddenIn) = (false, _banner is { IsShown: true } ? Time.Frame : -1);
        // Comes after the frame is noted above, because it clears the IsShown that is read there.
        _banner?.Hide();
    }

    public bool Discard(AdFormat format)
    {
        if (format == AdFormat.Banner) Hide(format);
        var slot = _slots[(int)format];
        (var wasLoaded, slot.IsLoaded) = (slot.IsLoaded, false);
        return wasLoaded;
    }

    /// <summary>The next advertiser. With consent to personal ads each placement has its own sequence, otherwise all share one.</summary>
    int NextStory(string placement)
    {
        // Example with personal ads: placement A gets story 0, then B gets 1. When A returns,
        // _seen is 2, but A continues from its own 0 and gets 1. A new placement starts at the
        // shared count, since story - 1 + 1 is story.
        var story = _seen++;
        if (Consent.HasFlag(Consent.PersonalAds)) _seenAt[placement] = story = _seenAt.GetValueOrDefault(placement, story - 1) + 1;
        return story;
    }

    AdInfo Info(AdFormat format, string placement, int story) =>
        new(_slots[(int)format].Unit, Name, Tradesman.Of(story).Name, _slots[(int)format].Revenue, placement, format.ToString());

    void Open(AdFormat format, int story, AdInfo info)
    {
        // A banner hides right before a full-screen ad, and comes back after it.
        _isBannerInterrupted |= _bannerHiddenIn == Time.Frame;
        // Copied, so that this ad keeps the fault it opened with if Fault changes meanwhile. Tell
        // still reads the current one.
        var fault = Fault;
        var ad = _shown = new HouseAd
        {
            Story = story, IsBreak = format == AdFormat.Interstitial, IsStuck = fault == AdFault.Stays, Ended = Ended,
        };
        Game.Current.Root.Add(new SceneObject("Ad", Box.Fill()) { new Canvas { Order = 100 }, ad });
        ad.Object.OutlivesScenes = true;
        if (fault is AdFault.ClosedEarly or AdFault.Vanishes) After(1, ad.End);
        Tell(new(format, AdHappening.Displayed, info));

        void Ended(bool isWatched)
        {
            // Cleared before any news, so that a listener already finds IsShowing false and can
            // show the next ad.
            _shown = null;
            if (fault == AdFault.Vanishes) return;
            var reward = isWatched && format == AdFormat.Rewarded ? new AdNews(format, AdHappening.ReceivedReward, info) : null;
            if (reward != null && fault == AdFault.RewardLate) After(0.5f, () => Tell(reward));
            else if (reward != null) Tell(reward);
            // An ordinary reward has been told by now; with RewardLate it follows this news.
            Tell(new(format, AdHappening.Hidden, info));
            if (reward != null) Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize);      // muted until the ad is hidden
        }
    }

    void Tell(AdNews news)
    {
        if (Fault == AdFault.OtherThread)
        {
            var thread = new Thread(() => News?.Invoke(news));
            thread.Start();
            // Waiting for the thread keeps the news in order, though listeners run outside the
            // caller's thread.
            thread.Join();
            return;
        }
        Events.Tell(News, news);
        if (Fault == AdFault.AnswersTwice && news.What != AdHappening.RevenuePaid) Events.Tell(News, news);
    }

    /// <summary>
    /// Without a runner the call is dropped and null returned, so a Load would get no answer.
    /// </summary>
    static Routine? After(float seconds, Action what) =>
        CoroutineRunner.ImmortalInstance?.Run(PlinthCoroutinesUtility.CallMethodWithDelay(seconds, what));
}
