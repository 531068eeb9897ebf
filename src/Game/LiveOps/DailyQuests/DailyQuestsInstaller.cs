using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Creates and connects the services of the daily quests. The manager still has to load.</summary>
public static class DailyQuestsInstaller
{
    public static DailyQuestsManager Install(ServerJsonParametersManager serverParameters, AbstractGEManager gem)
    {
        var manager = Services.Add(new DailyQuestsManager(
            serverParameters, Resolver.Need<PersistentPrefsManager>(), new DailyQuestRewardGranter(gem.getModelManager())));
        var analytics = new DailyQuestAnalyticsSender();
        if (Resolver.Find<AppStateListener>() is { } listener)
        {
            listener.onApplicationQuitEvent += Leave;
            listener.onApplicationPauseEvent += isPaused =>
            {
                if (isPaused) Leave();
            };
        }
        RegisterGoals(manager);
        Services.Add<IDailyPickupAvailability>(new VornelDailyPickupAvailability(manager));
        Services.Add<IDailyQuestGoHandler>(new DailyQuestGoRouter(id => manager.Config.Template(id)?.NavigationTarget));
        return manager;

        void Leave()
        {
            manager.FlushPendingState();
            analytics.FlushProgress();
        }
    }

    /// <summary>Registers the quests that add up amounts. With any other id, a "currency_earned" quest counts events.</summary>
    public static void RegisterGoals(DailyQuestsManager manager)
    {
        foreach (var id in (string[])["B7", "C1", "C2"])
            manager.RegisterGoalFactory(id, static template => new CurrencyEarnedDailyQuestGoal(template));
        manager.RegisterGoalFactory("C7", static template => new SingleRunCurrencyEarnedDailyQuestGoal(template));
    }
}
