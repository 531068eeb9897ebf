/*
 * Supplies gallery scenes that bring the real event and controller into a chosen state and then
 * show a popup or the icon. Offered builds the lobby, restarts the event and continues once it is
 * active; Racing adds wins and a start in the past, and OnBoard opens the board and waits for its
 * views. Each step receives the next one as a callback, because activation and the board's views
 * are waited for.
 */
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>Gallery scenes: a race under way, regardless of the calendar, the player's level and the connection.</summary>
static class SkyRaceScenes
{
    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("sky-race", static () => Racing(hours: 24.5, wins: 7, OpenBoard)),
        ("sky-race-start", static () => Offered(static () => Event.OpenEventPopup(SkyRaceStartPopup.PopupName, null))),
        ("sky-race-waiting", static () => Offered(OpenBoard)),
        ("sky-race-begun", static () => Racing(hours: 0, wins: 1, OpenBoard)),
        ("sky-race-chest", static () => Racing(hours: 32, wins: 5, static () => OnBoard(static board => board.Track.Chests[1].Toggle()))),
        ("sky-race-rules", static () => Offered(static () => Event.OpenEventPopup(SkyRaceRulesPopup.PopupName, null))),
        ("sky-race-icon", static () => Racing(hours: 24.5, wins: 7, static () => { })),
        ("sky-race-finish", static () => Racing(hours: 32, wins: 10, OpenBoard)),
        ("sky-race-ceremony", static () => Racing(hours: 32, wins: 10, static () => OnBoard(Take))),
        ("sky-race-reward", static () => Racing(hours: 20, wins: 10, static () => OnBoard(TakeAndOpen))),
        ("sky-race-late", static () => Offered(PayLate)),
        ("sky-race-lost", static () => Racing(hours: 50, wins: 6, Lose)),
    ];

    static BaseSkyRaceController Race => Resolver.Need<BaseSkyRaceController>();

    static SkyRaceEvent Event => Race.skyRaceEvent;

    /// <summary>
    /// Null while no popup, or one of another type, is active, so it can be used as a condition to
    /// wait on.
    /// </summary>
    static SkyRaceMainPopup? Popup => Resolver.Need<IPopupManager>().ActivePopup as SkyRaceMainPopup;

    static SceneObject Offered(Action then) => LobbyContext.Build().With(GalleryStage.Does(() =>
    {
        // A race left over from an earlier scene is ended first, so that each scene begins with a
        // new one.
        if (Event.IsActive) Race.FinishEvent();
        Event.Activate(DateTimeProvider.Now.AddHours(32.34));
        GalleryStage.When(static () => Event.IsReallyActivated, then);
    }, after: 0.1f));

    static SceneObject Racing(double hours, int wins, Action then) => Offered(() =>
    {
        (Event.LevelsProgress, Event.LastTimeProgressUpdate) = (wins, TimeUtils.GetUnixTimeStamp());
        // The icon's bar starts from this value, so equal numbers leave it no gain to play.
        SinglePlayerEventIconData.Of(Event).LastProgress = wins;
        // A start in the past gives the rivals time to advance. After 24.5 hours, or 1470 minutes,
        // a rival with steps of 180 minutes has had time for 8 and one with steps of 360 for 4.
        // After 32 hours the quickest has had time for all ten, which take 30.
        Race.Begin(DateTimeProvider.UtcNow.AddHours(-hours));
        then();
    });

    static void OpenBoard() => Event.OpenMainPopup();

    /// <summary>Uses a board that was seen before, so that there is nothing to animate.</summary>
    static void OnBoard(Action<SkyRaceViewController> then)
    {
        Race.AnimData.LastLevels = [.. Race.CurPlayersData.Select(static racer => racer.playerScore)];
        Race.AnimData.LastUserData = [Race.CurUserData!.PlayerPlace, Race.UserLevelProgress];
        OpenBoard();
        // The pattern fails while Popup is null or its board has no views, so the callback can
        // rely on both.
        GalleryStage.When(static () => Popup is { Board.Views.Count: > 0 }, () => then(Popup!.Board));
    }

    /// <summary>
    /// Needs at least one view, which the wait in OnBoard ensures.
    /// </summary>
    static void Take(SkyRaceViewController board) => board.Views[^1].InvokeStartRewardActionEvent();

    static void TakeAndOpen(SkyRaceViewController board)
    {
        Take(board);
        // Single throws unless exactly one button of that name is found below the popup, so
        // renaming it breaks this scene.
        var open = Popup!.Object.AllBelow<PushButton>(true).Single(static button => button.Object.Name == "Open");
        // The click waits for a handler to be attached, since before that it would have nobody to
        // reach.
        GalleryStage.When(() => open.Clicked != null, open.Click);
    }

    /// <summary>
    /// The index 2 stands for third place, as places count from 0.
    /// </summary>
    static void PayLate() => Resolver.Need<IPopupManager>().OpenPopup(
        SkyRaceLateRewardPopup.PopupName, static popup => popup.ObjectiveInit(Race.RewardsController.GetRewardByPlaceIndx(2), false, 2));

    static void Lose()
    {
        // Ends the race and opens the popup directly, without the idle scenario by which the event
        // itself reports a loss.
        Race.FinishEvent();
        Event.OpenEventPopup(SkyRaceLostPopup.PopupName, null);
    }
}
