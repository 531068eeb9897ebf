using Spindrift.Level;
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>Sets up the duel: two balls in one set of rings, from the search for a rival to the result.</summary>
sealed class DuelFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => DuelScenes.All;

    public override void Declare(Scenes scenes)
    {
        WindowsList.Add<DuelSearchPopupController>(DuelSearchPopupController.Link);
        WindowsList.Add<DuelResultWindow>(DuelResultWindow.Link);
    }

    public override void AfterPlayer()
    {
        if (Resolver.Find<IInterstitialManager>() is { } ads) Services.Add<IInterstitialManager>(new DuelAwareInterstitialManager(ads));
    }

    public override void Install()
    {
        // Services are notified of a duel in the order in which they are added here.
        Services.Add(new DuelResultReporter());
        DuelAwareServices.Join();
        var bridge = Services.Add(new DuelBridge(Resolver.Need<IGlobalVariables>(), Resolver.Need<IInGameEntry>()));

        Services.Add<IDuelUnlockGate>(bridge);
        Services.Add<IDuelOpponentProvider>(bridge);
        Services.Add<IDuelLauncher>(bridge);
        Services.Add<ICampaignIncomeLog>(new DuelCampaignIncomeLog());
        var tickets = TicketMode.Of(TicketShopKind.Duel);
        (tickets.IsVisible, tickets.Ad) = (() => bridge.IsUnlocked, DuelAdTicket.ForShop);
    }

    public override void AfterLoads() => DuelAwareServices.Intro?.m_highlight = static () => Find.First<DuelScoreboard>()?.Panel;

    public override void AddTo(LevelLayers level)
    {
        if (Resolver.Need<LobbyToInGamePasser>().Scenario != InGameScenario.Duel) return;
        level.Root.Add(new SceneObject("Duel") { new DuelLevelLoader(), new DuelWindows() });
        DuelHud.AddTo(level);
    }
}
