/*
 * Marks the store's tab through up to two notices, a plain one and a reward. BarWindowController
 * calls NoteVisit when the store opens, which ends the pending visit until Today changes.
 */
namespace Spindrift.Lobby;

/// <summary>The marks on the store's tab, for the first visit of a day, a daily gift and skip tickets.</summary>
static class StoreFlag
{
    const string Visit = "store_visit";
    const int FromRun = 2;

    static int Today => Resolver.Need<IUserEngagementInfo>().Retention();

    /// <summary>
    /// A run count of 1 gives false on any day. From 2 on, the stored day decides; -1 stands for no
    /// visit yet.
    /// </summary>
    static bool IsStoreVisitPending =>
        Resolver.Need<IGlobalVariables>().GetCampaignRunsCount() >= FromRun && Resolver.Need<IPrefs>().GetInt(Visit, -1) != Today;

    internal static void AddTo(LobbyLayers lobby)
    {
        var (pickup, skipits) = (Resolver.Find<IDailyPickupAvailability>(), Resolver.Find<ISkipitBalanceGate>());
        var notice = lobby.AddNotice(LobbyTab.Store, () => IsStoreVisitPending || skipits is { HasTickets: true });
        if (skipits != null) notice.Event(show => skipits.Changed += show, show => skipits.Changed -= show);
        if (pickup is null) return;
        lobby.AddNotice(LobbyTab.Store, () => pickup.IsAvailable, isReward: true)
            .Event(show => pickup.Changed += show, show => pickup.Changed -= show);
    }

    internal static void NoteVisit() => Resolver.Need<IPrefs>().SetInt(Visit, Today);
}
