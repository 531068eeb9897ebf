/*
 * Plays real runs with the house ad network and checks when the bubble offering doubled coins, the
 * banner and the break between runs appear. Begin starts the application with an invented progress
 * and enters a run; Pass lets the run's time go by in small steps, and NextRun goes through the
 * end of the level and the lobby into another. The class is also the shop's billing provider, so
 * adding a product to _bought makes the player its owner. Ads are judged by what stands on the
 * screen and by the profile's history.
 */
using Spindrift.Ads;
using Spindrift.App;
using Spindrift.Outside;
using Spindrift.PlayerData;
using Spindrift.Shop;

namespace Spindrift.Tests;

/// <summary>Bubble, banner and break in real runs.</summary>
public sealed class InLevelAdTests : IDisposable, IQZBillingProvider
{
    readonly TestGame _game = TestGame.Start();
    readonly HouseAds _house = new();
    readonly List<string> _bought = [];

    /// <summary>
    /// Subscribers are dropped, so a purchase is never announced and the game finds it only when it
    /// reads the list again.
    /// </summary>
    event Action IQZBillingProvider.PurchasedNonConsumablesChanged { add { } remove { } }

    IReadOnlyList<string> IQZBillingProvider.PurchasedNonConsumables => _bought;

    static bool IsBannerUp => Find.First<HouseBanner>() is { IsShown: true };

    static RewardOfferView Bubble => RewardedManager.Instance!.m_rewardOffersCoin!;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Neighbouring rows mark the limits: the bubble is there from run 2, the banner from run 5 and
    /// the break from run 9, the last only with enough completed levels, as 2 are too few. NoAds
    /// removes all but the bubble.
    /// </summary>
    [Theory]
    [InlineData(1, 9, false, "")]
    [InlineData(2, 9, false, "bubble")]
    [InlineData(4, 9, false, "bubble")]
    [InlineData(5, 9, false, "bubble banner")]
    [InlineData(8, 9, false, "bubble banner")]
    [InlineData(9, 9, false, "bubble banner break")]
    [InlineData(9, 2, false, "bubble banner")]
    [InlineData(9, 9, true, "bubble")]
    public void Ads_come_with_the_runs_and_only_the_bubble_stays_for_who_has_paid(int runs, int levels, bool hasPaid, string expected)
    {
        if (hasPaid) _bought.Add(ShopProducts.NoAds);
        Begin(runs, levels);
        // Long enough for all three: the bubble needs about a minute of play, and a run of 30
        // seconds would bring no break.
        Pass(91);
        List<string> seen = [];
        if (Bubble.IsVisible) seen.Add("bubble");
        if (IsBannerUp) seen.Add("banner");
        // The HUD's lower edge is lifted by the banner's height, and lies at 0 without one.
        Assert.Equal(IsBannerUp ? HouseBanner.Height : 0, BannerManager.Instance!.m_hudRoot!.OffsetMin.Y, 0.01f);
        Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.EndOfLevel);
        if (_house.IsShowing) seen.Add("break");
        Assert.Equal(expected, string.Join(' ', seen));
        _game.Play(7);
        Assert.Equal((false, 0), (IsBannerUp, BannerManager.Instance.BottomInset));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_becomes_a_VIP_in_a_run_loses_the_banner_at_once_and_sees_no_break(bool isMonth)
    {
        Begin(runs: 9, levels: 9);
        Pass(91);
        Assert.True(IsBannerUp);
        if (isMonth) TestShop.Give(PrivilegeProducts.MonthlyToken, 1);
        else _bought.Add(PrivilegeProducts.AdFree);
        // The token is noticed within half a second. The bought privilege takes until the next
        // recheck, because the billing provider here raises no event.
        _game.Play(isMonth ? 0.5f : PrivilegesManager.RecheckSeconds + 0.5f);       // this store tells nobody
        Assert.False(IsBannerUp);
        NextRun();
        Pass(1);
        Assert.False(IsBannerUp);
        // NextRun has passed an end of level, so an empty history proves that no break was shown
        // there.
        Assert.Empty(AdsGame.History);
    }

    [Fact]
    public void A_short_run_ends_without_a_break_and_the_wait_for_the_bubble_goes_on_in_the_next()
    {
        Begin(runs: 9, levels: 9);
        Pass(30);
        NextRun();
        Assert.Empty(AdsGame.History);
        // 30 seconds of the first run and 15 of this one make 45, too few for the bubble; 16 more
        // make 61, and it appears.
        Pass(15);
        Assert.False(Bubble.IsVisible);
        Pass(16);
        Assert.True(Bubble.IsVisible);
    }

    /// <summary>
    /// The two kinds of ad have different distances: 100 seconds are enough after a rewarded ad but
    /// not after a break.
    /// </summary>
    [Theory]
    [InlineData(AdsGame.Break, 100, false)]
    [InlineData(AdsGame.Break, 600, true)]
    [InlineData(AdPlacements.Revive, 20, false)]
    [InlineData(AdPlacements.Revive, 100, true)]
    public void A_break_keeps_its_distance_from_the_ads_of_earlier_runs(string earlier, int secondsAgo, bool comes)
    {
        Begin(runs: 9, levels: 9);
        Pass(91);
        // Added after the 91 seconds, which would otherwise count towards the age under test.
        AdsGame.Saw(earlier, secondsAgo);
        InterstitialManager.Instance!.ShowInterstitialBonus();
        Assert.Equal(comes, _house.IsShowing);
        _game.Play(7);
        Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.EndOfLevel);
        Assert.False(_house.IsShowing);
    }

    [Fact]
    public void Doubled_coins_last_five_minutes_of_play_across_runs()
    {
        Begin(runs: 2, levels: 0);
        Pass(62);
        // An ad closed early pays nothing, so the income stays at 1 and the bubble can be used
        // again.
        _house.Fault = AdFault.ClosedEarly;
        Bubble.GetBonus();
        _game.Play(3.5f);
        Assert.Equal(1, GameManager.SIncomeCoin);

        _house.Fault = AdFault.None;
        Bubble.GetBonus();
        _game.Play(6);
        Assert.Equal(2, GameManager.SIncomeCoin);
        Assert.Contains(Bubble.Object.AllBelow<Label>(inactive: false), static label => label.Text == "5:00");
        Pass(100);
        NextRun();
        // The 50 seconds hidden for a duel do not use up the time. 100 before and 195 after make
        // 295 of the 300, so coins are still doubled; 7 more go past the end.
        Bubble.SetHiddenForDuel(true);
        Pass(50);
        Assert.Empty(Bubble.Object.AllBelow<Label>(inactive: false));
        Bubble.SetHiddenForDuel(false);
        Pass(195);
        Assert.Equal(2, GameManager.SIncomeCoin);
        Pass(7);
        Assert.Equal((1, false), (GameManager.SIncomeCoin, Bubble.IsVisible));
    }

    [Theory]
    [InlineData(false, Icons.Ad)]
    [InlineData(true, Icons.Vip)]
    public void The_bubble_shows_a_film_only_to_who_must_watch_one(bool isVip, string icon)
    {
        if (isVip) _bought.Add(PrivilegeProducts.AdFree);
        Begin(runs: 2, levels: 0);
        Pass(62);
        // A VIP gets the same bubble with another icon on its only button.
        Assert.Equal((true, icon), (Bubble.IsVisible, Bubble.Object.AllBelow<PushButton>(inactive: false).Single().Icon));
    }

    [Fact]
    public void Banner_and_bubble_allocate_nothing()
    {
        Begin(runs: 5, levels: 0);
        // Brings up both the banner and the bubble. The loop after it lets saving finish, whose
        // allocations would otherwise be counted.
        Pass(63);
        while (Saving.IsBusy) _game.Finish();
        Assert.True(IsBannerUp && Bubble.IsVisible);
        Assert.Equal(0, Garbage.Of(() => _game.Step(400, seconds: 0.1f)));
    }

    void Begin(int runs, int levels)
    {
        var app = new SpindriftApp { Loaded = Invent }.Connect<IAdNetwork>(_house).Connect<IQZBillingProvider>(this);
        Assert.True(app.BeginAndLoad());
        Play();

        // Runs as the application's Loaded step, before the first run is entered: it sets the
        // number of runs and completes the first levels, as many as asked.
        void Invent()
        {
            Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("W1", $"LVL{runs}", runs, save: true);
            foreach (var level in Resolver.Need<SimpleLevelManager>().Levels.Take(levels)) level.Complete();
        }
    }

    /// <summary>The field is put away, so that the run lasts for as long as the test wants.</summary>
    void Play() => Home.Play(_game).Object.ActiveSelf = false;

    /// <summary>
    /// Ten steps to the second, so timers advance in small frames as in play: 91 seconds are 910
    /// steps.
    /// </summary>
    void Pass(int seconds) => _game.Step(seconds * 10, seconds: 0.1f);

    void NextRun()
    {
        var states = Resolver.Need<IGlobalStatesController>();
        states.ShowBehaviourElements(BehaviourElements.EndOfLevel);
        _game.Play(1);
        states.ShowBehaviourElements(BehaviourElements.Lobby);
        Play();
    }
}
