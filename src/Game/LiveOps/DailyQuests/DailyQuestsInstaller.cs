/*
 * Builds the quest manager with its reward granter, registers the services that depend on it, and
 * has pending state written when the player leaves the game.
 */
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
        // Without a listener the services still work, but nothing is flushed on pause or quit.
        if (Resolver.Find<AppStateListener>() is { } listener)
        {
            listener.onApplicationQuitEvent += Leave;
            listener.onApplicationPauseEvent += isPaused =>
            {
                // The event also reports the return to the game, when there is nothing to flush.
                if (isPaused) Leave();
            };
        }
        manager.RegisterGoalFactory("C7", static template => new SingleRunCurrencyEarnedDailyQuestGoal(template));
        Services.Add<IDailyPickupAvailability>(new VornelDailyPickupAvailability(manager));
        // The template is looked up on each request, because the manager has not loaded its
        // configuration yet.
        Services.Add<IDailyQuestGoHandler>(new DailyQuestGoRouter(id => manager.Config.Template(id)?.NavigationTarget));
        return manager;

        void Leave()
        {
            manager.FlushPendingState();
            analytics.FlushProgress();
        }
    }
}
