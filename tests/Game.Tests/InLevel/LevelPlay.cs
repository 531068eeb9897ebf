/*
 * Runs the real level scene for tests, with the test itself in place of the ad network and the
 * offer analytics. The constructor starts the game, connects this object for the three interfaces,
 * deals out the collection and plays until the run is active. A test then drives the run through
 * LevelUp, Lose, Press and Tap, which also let game time pass. A rewarded ad stays open from
 * ShowRewarded until the test calls EndAd, and the calls it causes are gathered in Told. Dispose
 * ends the game, so each instance belongs in a using.
 */
using System.Numerics;
using Spindrift.App;
using Spindrift.Level;
using Spindrift.Meta;

namespace Spindrift.Tests;

/// <summary>A run of the real level scene, after a few campaign runs. The ad network does what the test says.</summary>
sealed class LevelPlay : IDisposable, IRewardedManager, IInterstitialManager, IOfferAnalytics
{
    readonly TestGame _game;
    /// <summary>
    /// Callbacks of those who asked for an ad while there was none; the setter of HasAds empties
    /// the list.
    /// </summary>
    readonly List<Action> _waiting = [];
    (Action Success, Action Failure)? _ad;

    /// <param name="cards">Cards of the collection by name, each with one copy.</param>
    public LevelPlay(params string[] cards)
    {
        // Input is already set here, because property initializers run before the constructor's
        // body.
        _game = TestGame.Start(new Devices { Input = Input });
        _game.Game.Scenes.Register("Next", static () => new SceneObject("Next"));
        new SpindriftApp { Scene = InGameContext.Name, Loaded = () => Own(cards) }
            .Connect<IRewardedManager>(this).Connect<IInterstitialManager>(this).Connect<IOfferAnalytics>(this).BeginAndLoad();
        _game.Until(static () => LevelManager.Instance != null);
        // Gives each configured card a factory at its own index, so any card that is picked can
        // make an ability. This must wait until the level manager exists.
        Run.m_player.m_cardAbilities = Array.ConvertAll(CardsManager.Instance!.configCards, static _ => (Func<SceneObject>)MakeAbility);
        while (!Run.IsActive) Play(0.5f);
    }

    public ScriptedInput Input { get; } = new();

    public LevelManager Run => LevelManager.Instance!;

    public UpgradeOfferManager Offers => UpgradeOfferManager.Instance!;

    public IGlobalVariables Variables => Resolver.Need<IGlobalVariables>();

    /// <summary>What was reported, in order.</summary>
    public List<string> Told { get; } = [];

    /// <summary>
    /// How many interstitials were asked for. They are only counted: neither of their callbacks is
    /// run.
    /// </summary>
    public int Interstitials { get; private set; }

    public bool HasAds
    {
        get;
        set
        {
            field = value;
            // The list is copied and emptied before the callbacks run, since a callback may ask
            // HasReadyAds again and so change it. Setting false empties it too, without calling
            // anyone.
            Action[] waiting = [.. _waiting];
            _waiting.Clear();
            if (value) foreach (var ready in waiting) ready();
        }
    } = true;

    public bool IsAdShown => _ad != null;

    /// <inheritdoc cref="TestGame.Expect"/>
    public void Expect(string fault) => _game.Expect(fault);

    public void Play(float seconds) => _game.Play(seconds);

    public void Step(int frames = 1) => _game.Step(frames);

    /// <summary>The run rises by a level, and its cards are dealt.</summary>
    public UpgradeOffersWindow LevelUp()
    {
        var bar = ExperianceController.Instance!;
        // Fills the bar until a window opens, for at most 100 rounds of 0.2 s. If a window is open
        // already, no experience is added.
        for (var i = 0; i < 100 && Top is null; i++)
        {
            bar.AddExperiance(bar.Needed);
            Play(0.2f);
        }
        Play(1.2f);
        return Assert.IsType<UpgradeOffersWindow>(Top);
    }

    public ReviveWindow Lose()
    {
        Run.DestroyPlayer("crush");
        Play(1.5f);
        return Assert.IsType<ReviveWindow>(Top);
    }

    /// <summary>The window that is open, or null.</summary>
    public IUIDisplayWindow? Top => OpenPopups.Current.TopWindow;

    /// <summary>The visible button whose text begins so.</summary>
    public PushButton Button(string text) =>
        Find.All<PushButton>().Find(button => button.Text.StartsWith(text, StringComparison.Ordinal))
        ?? throw new InvalidOperationException($"no button says \"{text}\"");

    public UpgradeOfferCard[] Cards => [.. Find.All<UpgradeOfferCard>().Where(static card => card.HasOffer)];

    /// <summary>Presses a button like a player does, if it can be pressed.</summary>
    public void Press(string text)
    {
        // A button that can't be pressed is passed over silently, but one that is missing makes
        // Button throw.
        if (Button(text) is { IsUsable: true } button) button.Click();
        Play(0.1f);
    }

    /// <summary>Taps a pixel again and again for so many seconds, at least once.</summary>
    public void Tap(Vector2 at, float seconds = 0)
    {
        // Unscaled time goes on while a window holds the game at scale 0, so the loop still ends.
        // Each tap takes four frames.
        var end = Time.UnscaledNow + seconds;
        do
        {
            Input.Touch(at, TouchPhase.Began);
            Step(2);
            Input.Touch(at, TouchPhase.Ended);
            Step(2);
        }
        while (Time.UnscaledNow < end);
    }

    public void EndAd(bool isWatched)
    {
        // Throws if no ad is shown. The ad is cleared before its callback runs, so that the
        // callback may already ask for the next one.
        var (success, failure) = _ad!.Value;
        _ad = null;
        (isWatched ? success : failure)();
        Play(0.1f);
    }

    public void LoadNextScene()
    {
        _game.Game.Scenes.Load("Next");
        Play(0.1f);
    }

    /// <summary>Nothing holds the run any more.</summary>
    public void AssertReleased()
    {
        Play(1);
        Assert.Null(Top);
        Assert.Equal(1, Time.Scale);
    }

    public void Dispose() => _game.Dispose();

    bool IRewardedManager.HasReadyAds(string placement, Action? ready)
    {
        // Delegates are equal when target and method are, so whoever asks repeatedly is still
        // called just once.
        if (!HasAds && ready != null && !_waiting.Contains(ready)) _waiting.Add(ready);
        return HasAds;
    }

    void IRewardedManager.ShowRewarded(string placement, SceneObject? initiator, Action success, Action failure) =>
        _ad = (success, failure);

    void IInterstitialManager.ShowInterstitial(string placement, Action done, Action failure) => Interstitials++;

    bool IInterstitialManager.BoughtNoAds() => false;

    void IOfferAnalytics.RewardAdsStarted(string placement) => Told.Add("started " + placement);

    void IOfferAnalytics.RewardAdsCompleted(string placement) => Told.Add("completed " + placement);

    void IOfferAnalytics.InterstitialAdsStarted(string placement) { }

    void IOfferAnalytics.InterstitialAdsCompleted(string placement) { }

    void IOfferAnalytics.RefreshDeck() => Told.Add("refreshed");

    void IOfferAnalytics.ReviveByGems() => Told.Add("revived by gems");

    static void Own(string[] cards)
    {
        Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("W1", "LVL4", 5, save: false);
        var collection = CardsManager.Instance!;
        for (var i = 0; i < collection.configCards.Length; i++)
        {
            // Counts an opened card as one copy and adds the difference: a named card that is
            // closed gets 1, an opened one that isn't named gets -1, and the others get 0.
            var (isOwned, count) = (cards.Contains(collection.configCards[i].cardName), collection.CardOpened(i) ? 1 : 0);
            collection.AddCard(i, (isOwned ? 1 : 0) - count);
        }
        collection.SaveCard();
        UpgradeOfferManager.Instance!.BallSlot = UpgradeOfferManager.Instance.TrailSlot = 1;
    }

    /// <summary>
    /// Makes a new object at each call, with an ability that adds nothing of its own to
    /// CardAbility.
    /// </summary>
    static SceneObject MakeAbility() => new("Ability") { new Ability() };

    sealed class Ability : CardAbility;
}
