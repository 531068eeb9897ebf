/*
 * Builds gallery scenes of the lobby with quest progress set up by code instead of by play. Each
 * scene goes through InLobby, which runs its action after a short delay; Afternoon and ThirdDay
 * use that action to change the manager's state and open the main window, then run a later step on
 * top of it.
 */
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>Gallery scenes: the windows of the daily quests with part of the day's quests completed.</summary>
static class DailyQuestScenes
{
    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("quests", static () => Afternoon(static _ => { })),
        ("quests-button", static () => InLobby(HalfDone)),
        ("quests-preview", static () => Afternoon(static _ => Find.All<ChestView>().LastOrDefault()?.Reveal())),
        ("quests-points", static () => Afternoon(static windows => Manager.ClaimQuestReward(Quest(0)))),
        ("quests-complete", static () => Afternoon(static windows => windows.ShowQuestComplete(Quest(0)))),
        ("quests-details", static () => Afternoon(static windows => windows.ShowDetails(Quest(1)))),
        ("quests-reroll", static () => Afternoon(static windows => windows.ShowReroll(Quest(1)))),
        ("quests-chest", static () => Afternoon(static windows =>
        {
            // HalfDone has already claimed quests 3 and 4; the progress added to them again is
            // ignored, since only an Active quest takes any.
            for (var i = 0; i < Manager.GetCurrentDayState()!.quests.Length; i++) Claim(i);
            windows.ShowChestReward(Manager.Config.Thresholds[^1].Id);
        })),
        ("quests-unlocked", static () => InLobby(static () => DailyQuestsPopupFactory.Current!.ShowWindow(DailyQuestPopups.Unlocked))),
        ("quests-calendar", static () => ThirdDay(static () => { })),
        ("quests-calendar-claim", static () => ThirdDay(static () => Find.All<DailyClaimedRewardBlob>().LastOrDefault()?.ClaimToday())),
        ("quests-calendar-taken", static () => ThirdDay(static () =>
        {
            Manager.ClaimLoginCalendar();
            Manager.ClaimDailyPickup(doubledByAd: false);
        })),
        ("quests-store", static () => InLobby(static () => BarController.Instance!.OpenStoreDaily())),
    ];

    static DailyQuestsManager Manager => Resolver.Need<DailyQuestsManager>();

    static string Quest(int place) => Manager.GetCurrentDayState()!.quests[place].templateId;

    static SceneObject InLobby(Action open) => LobbyContext.Build().With(GalleryStage.Does(open, after: 0.1f));

    static SceneObject Afternoon(Action<DailyQuestsPopupFactory> then) => InLobby(static () =>
    {
        HalfDone();
        DailyQuestsPopupFactory.ShowMain();
    }).With(GalleryStage.Does(() => then(DailyQuestsPopupFactory.Current!), after: 1));

    static SceneObject ThirdDay(Action then) => InLobby(static () =>
    {
        for (var day = 1; day < 3; day++)
        {
            Manager.ClaimLoginCalendar();
            DateTimeProvider.Now = DateTimeProvider.Now.AddDays(1);
        }
        // Has to follow the clock changes: a new day brings its own quests, so progress added
        // earlier would be lost with the old ones.
        Advance(0, 1);
        DailyQuestsPopupFactory.Current!.ShowRewards();
    }).With(GalleryStage.Does(then, after: 1));

    /// <summary>
    /// Shows the stages side by side: quest 0 ready to claim, 1 and 2 under way, 3 and 4 claimed.
    /// The day must have at least five quests, because Quest indexes the array unchecked.
    /// </summary>
    static void HalfDone()
    {
        Manager.UnlockedPopupEverShown = true;
        Advance(0, 1);
        Advance(1, 0.4f);
        Advance(2, 0.7f);
        Claim(3);
        Claim(4);
    }

    /// <summary>
    /// Adds a share of the target, cut to a whole number: 0.7 of a target of 5 adds 3.
    /// </summary>
    static void Advance(int place, float share) =>
        Manager.DebugAddQuestProgress(Quest(place), (int)(share * Manager.GetQuestInstance(Quest(place))!.targetValue));

    static void Claim(int place)
    {
        Advance(place, 1);
        Manager.ClaimQuestReward(Quest(place));
    }
}
