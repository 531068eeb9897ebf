/*
 * Builds each gallery scene by driving the real duel code into the wanted state. Duel readies the
 * player, prepares the launch with a generated duel and a picked opponent, and builds the in-game
 * scene. When given an action, it also attaches a Director, which waits for the level to load,
 * stops the countdown and runs the action once. The actions then push damage, cards and keys into
 * the DuelLevelManager.
 */
using Spindrift.Gallery;
using Spindrift.Level;
using Spindrift.Lobby;
using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>Gallery scenes: real duels of a player with some progress, started at the moment to be shown.</summary>
static class DuelScenes
{
    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("duel-search", Search),
        ("duel-countdown", static () => Duel(null)),
        ("duel-hints", Hints),
        ("duel-run", static () => Duel(Underway)),
        ("duel-offer", static () => Duel(Offer)),
        ("duel-result", static () => Duel(static duel => End(duel, 61_400, 52_800))),
        ("duel-lost", static () => Duel(static duel => End(duel, 48_200, 52_800))),
        ("duel-left", static () => Duel(static duel => duel.PrematureExit())),
    ];

    static DuelBridge Bridge => Resolver.Need<DuelBridge>();

    static SceneObject Search()
    {
        Equip();
        return GalleryStage.Opening(GalleryStage.Showing(), Bridge.BeginSearch);
    }

    static SceneObject Hints()
    {
        // Must be set before the scene is built, because DuelHud.AddTo adds the intro hints only
        // if it is already true.
        Tutorials.AreShown = true;
        return Duel(null);
    }

    /// <param name="then">Runs in place of the countdown.</param>
    static SceneObject Duel(Action<DuelLevelManager>? then)
    {
        // Comes first, so that the unlock check and the choice of opponent see the prepared
        // progress and tickets.
        Equip();
        if (Bridge.IsUnlocked) Bridge.ChargeEntryFee();
        DuelLaunch.Current.Prepare(DuelLaunch.Generate(), Bridge.PickOpponent());
        var scene = InGameContext.Build();
        return then is null ? scene : scene.With(new Director(then));
    }

    static void Equip()
    {
        RunScenes.ComeALittleWay();
        Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("W1", "LVL12", 12, save: false);
        Resolver.Need<IGlobalVariables>().For("gallery").AddCurrency(DuelEconomy.TicketKey, 2, save: false);
        if (CardsManager.Instance is not { } cards) return;
        foreach (var name in (string[])["Saw", "Frost", "Burn", "Power"]) cards.MarkCardAsReceived(name, 1);
        cards.SaveCard();
        UpgradeOfferManager.Instance!.BallSlot = UpgradeOfferManager.Instance.TrailSlot = 3;
    }

    static void Underway(DuelLevelManager duel)
    {
        duel.AddDuelDamage(isBot: false, 48_200);
        duel.AddDuelDamage(isBot: true, 36_900);
        foreach (var name in (string[])["Saw", "Burn"]) duel.AddCardAbility(Card(name));
        foreach (var name in (string[])["Power", "Frost", "Saw"]) duel.GiveBot(Card(name));
    }

    static void Offer(DuelLevelManager duel)
    {
        Underway(duel);
        BehaviourMenuWindows.Show<DuelUpgradeOffersWindow>();
    }

    static void End(DuelLevelManager duel, float player, float rival)
    {
        duel.AddDuelDamage(isBot: false, player);
        duel.AddDuelDamage(isBot: true, rival);
        for (var i = 0; i < 14; i++) duel.GrantEscapeKey();
        // Scores and keys are in place before the rings go, and the current ring is worked out
        // again only once all of them are killed.
        foreach (var ring in duel.Rings) ring.Kill();
        duel.CalculateCurrentRing();
    }

    static OfferCard Card(string name) =>
        CardsManager.Instance!.BuildFreshOfferCard(CardsManager.Instance.configCards.First(config => config.cardName == name), level: 0);

    sealed class Director(Action<DuelLevelManager> then) : Component
    {
        protected override void LateUpdate()
        {
            // A missing loader counts as busy, so the action waits until there is a level to act
            // on.
            if (S.DI<LevelLoader>() is not { IsBusy: false }) return;
            // Without this the action would run again in every later frame and add its damage each
            // time.
            Enabled = false;
            // The countdown holds the time scale at 0, so it has to be stopped for the duel to
            // run.
            Find.First<DuelCountdown>()!.Stop();
            then(S.DI<DuelLevelManager>()!);
        }
    }
}
