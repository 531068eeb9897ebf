/*
 * Ties the daily quests into the game's start and the lobby. Install registers the manager that
 * Load then fills, so it has to come first. AfterLoads connects the loaded manager to user data,
 * game events, notifications and the store, and AddTo builds the lobby's widget and popup steps.
 * Both do nothing if the manager did not load.
 */
using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Sets up the daily quests: five a day with chests for their points, a calendar of seven gifts, and a free pickup.</summary>
sealed class DailyQuestsFeature : Feature
{
    /// <summary>
    /// Version of the packaged "daily_quests". Raise it with a change that must also reach players who cannot reach the server.
    /// </summary>
    const int Version = 2;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => DailyQuestScenes.All;

    /// <summary>
    /// Null both when no manager is registered and when it has not finished loading, so callers
    /// need a single check.
    /// </summary>
    static DailyQuestsManager? Loaded => Resolver.Find<DailyQuestsManager>() is { IsLoaded: true } manager ? manager : null;

    public override IEnumerable<RecordJoin> Joins =>
        [RecordJoin.Of<DailyQuestPlayerState>(DailyQuestsManager.STATE_PREFS_KEY, DailyQuestsJoin.Join)];

    public override void Declare(Scenes scenes)
    {
        ServerJsonParametersSettingsCollection.Instance.Add(DailyQuestsManager.ParametersType, Version);
        DailyQuestsPopupFactory.Declare();
    }

    public override void Install() => DailyQuestsInstaller
        .Install(Resolver.Need<ServerJsonParametersManager>(), Resolver.Need<AbstractGEManager>())
        .RegisterAvailabilityRule("ads_available", static () => !VipAd.Active);

    /// <summary>
    /// Need requires the manager, so Install must have run.
    /// </summary>
    public override IEnumerator Load() => Resolver.Need<DailyQuestsManager>().LoadAsync();

    public override void AfterLoads()
    {
        if (Loaded is not { } manager) return;
        Resolver.Need<AbstractGEManager>().getUserDataManager().NewsApplied += manager.FlushPendingState;
        // The subscription keeps the feed alive; no other reference to it is held here.
        Resolver.Need<VornelEventBus>().Sent += new DailyQuestFeed(manager, Resolver.Need<IPrefs>()).Hear;
        Services.Add(new DailyQuestsNotificationController(manager));
        Services.Add<IStoreDailySection>(new DailyPickupView.StoreSection(manager));
        // The condition is a delegate, so the current factory and the setting are read when it is
        // asked, not when the destination is added.
        TicketAccessPopup.AddDestination(
            TicketAccessPopup.Destination.Quests, () => DailyQuestsPopupFactory.Current != null && manager.Config.DailyQuestsEnabled,
            DailyQuestsPopupFactory.ShowMain);
    }

    public override void AddTo(LobbyLayers lobby)
    {
        if (Loaded is not { } manager) return;
        // Each call makes a new factory, shared by the lobby's windows and both popup steps.
        var factory = new DailyQuestsPopupFactory();
        lobby.Windows.Add(factory);
        DailyQuestsWidget.AddTo(lobby, manager);
        lobby.AddStep(new DailyQuestsNotificationOpenScenario(manager, factory), LobbyTurn.Return);
        lobby.AddStep(new DailyQuestsUnlockedPopupScenario(manager, factory, lobby.Idle), LobbyTurn.News);
    }
}
