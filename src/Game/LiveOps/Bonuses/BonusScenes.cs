/*
 * Lists gallery scenes that each build a lobby and, after a short delay, open a bonus popup in a
 * chosen state. Model prepares that state: it loads the bonus models of a cohort into the manager
 * and sets the time of the last claim, so that a reward waits or was just taken. The calendars
 * then set the number of claims and open through the manager, while the boxes open through their
 * controller. Then adds a second, later step that acts on the open popup.
 */
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>Gallery scenes: the popups of all bonuses from first day to last, and the gift.</summary>
static class BonusScenes
{
    /// <summary>
    /// Keys under "overrides" in the parameters, for the cohorts that have the daily calendar and
    /// the weekly bonus. The boxes need no key, as they are in the general parameters.
    /// </summary>
    const string Calendars = "2", Weeks = "3";

    /// <summary>
    /// The number passed to Daily or Weekly counts claims already made, so Daily(3) shows day 4 and
    /// Weekly(13) day 14.
    /// </summary>
    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("bonus-boxes", static () => InLobby(Boxes)),
        ("bonus-boxes-picked", static () => Then<RandomDailyBonusPopup>(Boxes, static popup => popup.GiftBoxClick(1))),
        ("bonus-boxes-left", static () => Then<RandomDailyBonusPopup>(Boxes, static popup => popup.GiftBoxClick(0))),
        ("bonus-boxes-kept", static () => Then<RandomDailyBonusPopup>(Boxes, static popup =>
        {
            // The button appears only for players who have reached the bonus's level.
            LevelModelsCollection.Instance!.Levels.Take(5).ToList().ForEach(static level => level.Complete());
            popup.GiftBoxClick(2);
            popup.onCloseButton();
        })),
        ("bonus-daily", static () => InLobby(static () => Daily(0))),
        ("bonus-daily-4", static () => InLobby(static () => Daily(3))),
        ("bonus-daily-7", static () => InLobby(static () => Daily(6))),
        ("bonus-daily-taken", static () => InLobby(static () => Daily(4, waits: false))),
        ("bonus-weekly", static () => InLobby(static () => Weekly(0))),
        ("bonus-weekly-14", static () => InLobby(static () => Weekly(13))),
        ("bonus-weekly-30", static () => InLobby(static () => Weekly(29))),
        ("bonus-weekly-taken", static () => InLobby(static () => Weekly(17, waits: false))),
        ("bonus-weekly-pack", static () => InLobby(static () =>
        {
            // Called for its effect on the manager and the stored count. No popup opens here; the
            // pack is put straight into the popup parent, on a panel as wide as the calendars.
            WeeklyAt(3, waits: true);
            Resolver.Need<IPopupManager>().PopupParent!.Add(new DimFace().In(Box.Fill(),
                new PanelFace().In(Box.Of(BonusCalendarPopup.Width, 720), new WeeklyDailyBonusPack().Build())));
        })),
        ("bonus-gift", static () => InLobby(static () => Find.First<GiftsRedeemController>()!.OpenGiftPopup())),
    ];

    static BonusManager Manager => Resolver.Need<BonusManager>();

    static SceneObject InLobby(Action open) => LobbyContext.Build().With(GalleryStage.Does(open, after: 0.1f));

    /// <summary>
    /// The second step waits longer than the 0.1 of the opening, so that the popup is there. If
    /// none or one of another type is active, the step does nothing.
    /// </summary>
    static SceneObject Then<T>(Action open, Action<T> then) where T : Popup => InLobby(open).With(GalleryStage.Does(() =>
    {
        if (Resolver.Need<IPopupManager>().ActivePopup is T popup) then(popup);
    }, after: 1));

    static void Boxes()
    {
        Model(null, RandomDailyBonusModel.Kind, waits: true);
        // Single throws unless the manager has exactly one controller for the boxes.
        Manager.controllers.OfType<RandomDailyBonusController>().Single().ScenarioAction(null);
    }

    static void Daily(int claimed, bool waits = true)
    {
        var model = (DailyBonusModel)Model(Calendars, DailyBonusModel.Kind, waits);
        // Set before the popup opens, so that the popup finds the intended day from the start.
        model.dailyUserData.ConsecutiveTimes = claimed;
        Manager.OpenBonusPopup(model);
    }

    static void Weekly(int claimed, bool waits = true) => Manager.OpenBonusPopup(WeeklyAt(claimed, waits));

    static WeeklyBonusModel WeeklyAt(int claimed, bool waits)
    {
        var model = (WeeklyBonusModel)Model(Weeks, WeeklyBonusModel.Kind, waits);
        model.weeklyUserData.ConsecutiveTimes = claimed;
        return model;
    }

    /// <summary>A bonus as a given cohort has it, last claimed yesterday or just now.</summary>
    static BonusModel Model(string? cohort, string kind, bool waits)
    {
        var document = Resolver.Need<GameParameters>().Data;
        // ChangeModels is called directly because Apply would also decide anew whether bonuses are
        // enabled. The chosen entries must contain the kind asked for, or the lookup below gives
        // null.
        Manager.ChangeModels(cohort is null ? document["bonuses"]["bonusModels"] : document["overrides"][cohort]["bonuses#bonusModels"]);
        var model = Manager.GetBonusModel(kind)!;
        // Between a claim one day ago and now there is always a reset hour, so the reward is due.
        // With a reset at 8, a claim on Monday at 15:00 is due again from Tuesday at 8:00, long
        // before Tuesday at 15:00. A claim made just now is not due until the next reset.
        model.userData.LastTimeStamp = TimeUtils.GetUnixTimeStamp() - (waits ? TimeUtils.DAY_SECONDS : 0);
        return model;
    }
}
