/*
 * Runs a lobby with a reduced feature list, so that a bonus test meets few popups besides those it
 * is about. The constructor forces a cohort, connects this object as the rewarded ad service,
 * waits until the bar exists and bonuses are enabled, and then raises the player to the wanted
 * level. Tests wind the clock, press buttons by name and compare the purse with what was shown. An
 * ad stays pending in Ad until the test calls one of its two actions.
 */
using Spindrift.App;
using Spindrift.LiveOps;
using Spindrift.Lobby;
using Spindrift.Meta;
using static Spindrift.Tests.OfferPlay;

namespace Spindrift.Tests;

/// <summary>A lobby in which nothing but the bonuses opens by itself, with ads that the test ends.</summary>
sealed class BonusPlay : IDisposable, IRewardedManager
{
    public const int Boxes = 1, Calendar = 2, Weeks = 3;

    public BonusPlay(int cohort = Boxes, IStorage? files = null, Kills? kills = null, int level = 6)
    {
        // The listed names are the optional features to keep; the other optional ones are filtered
        // out below. Matching goes by class name, so a renamed feature drops out of the lobby
        // until this list follows.
        var others = FeatureList.Optional().Select(static feature => feature.GetType().Name)
            .Except(["BonusesFeature", "AdsFeature", "LobbyIconsFeature", "NotificationsFeature", "FocusGroupsFeature"]).ToArray();
        var features = FeatureList.All().Where(feature => !others.Contains(feature.GetType().Name));
        Shop = new TestShop(files, kills, scene: LobbyContext.Name, features: features, showsTutorials: true, prepare: (_, app) =>
        {
            CustomBuildSettings.Instance.forcedFocusGroupId = cohort;
            app.Connect<IRewardedManager>(this);
        });
        Shop.Until(static () => BarController.Instance != null && Manager.BonusesEnabled);
        ReachLevel(level);
        Uninvited.Welcome();
        Shop.Play(0.1f);
    }

    public static BonusManager Manager => Resolver.Need<BonusManager>();

    public static PersistentPrefsManager Prefs => PersistentPrefsManager.Instance!;

    public static (long Coins, long Keys, long Gems) Purse => (TestShop.Has(Currency.Coins), TestShop.Has(Currency.Keys), TestShop.Gems);

    public TestShop Shop { get; }

    public (string Placement, Action Complete, Action Fail) Ad { get; private set; }

    public static GameParametersCollection Json(string text) => new(StrictJson.ReadObject(text));

    /// <summary>The days that are seen: taken, ready or to come.</summary>
    public static string Days() => string.Concat(Find.All<LoginCalendarDayView>()
        .Where(static day => day.IsOn).Select(static day => day.IsClaimed ? 'x' : day.IsReady ? '!' : '.'));

    /// <summary>
    /// Null when no popup is on top or no button has the name; two buttons of one name throw.
    /// </summary>
    public static Button? Shown(string name) =>
        Top?.Object.AllBelow<Button>(inactive: false).SingleOrDefault(button => button.Object.Name == name);

    /// <summary>Sets the clock to an hour of a later day.</summary>
    public static void WindTo(int days, double hour) => DateTimeProvider.Now = DateTimeProvider.Now.Date.AddDays(days).AddHours(hour);

    public T Await<T>() where T : Popup
    {
        // Waits for the popup to be on top, then plays on a little before handing it over. The
        // cast fails if a popup of another type has taken its place meanwhile.
        Shop.Until(static () => Top is T);
        Shop.Play(0.4f);
        return (T)Top!;
    }

    public void Press(string name, int times = 1)
    {
        Shop.Until(() => Shown(name) is { IsUsable: true });
        // The button is looked up once and clicked without a frame in between, so with times above
        // one the later clicks reach it even if the first has already claimed.
        var button = Shown(name)!;
        for (var i = 0; i < times; i++) button.Click();
    }

    /// <summary>Claims whatever rewards are shown, and waits until the lobby is free.</summary>
    public void Settle() => Shop.Until(static () =>
    {
        // Claiming is repeated at each check, so rewards that queue up behind one another are
        // cleared too.
        var rewards = Resolver.Need<RewardController>();
        rewards.ClaimReward();
        return !rewards.IsBusy && Find.All<Popup>().Count == 0;
    });

    public void NothingOpens()
    {
        Shop.Play(2);
        Assert.Null(Top);
    }

    public void Dispose() => Shop.Dispose();

    bool IRewardedManager.HasReadyAds(string placement, Action? onBecameReady) => true;

    /// <summary>
    /// Holds one ad at a time: a second call replaces the actions of the first.
    /// </summary>
    void IRewardedManager.ShowRewarded(string placement, SceneObject? initiator, Action onCompleted, Action onFailed) =>
        Ad = (placement, onCompleted, onFailed);
}
