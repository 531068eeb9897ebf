using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>Gallery scenes: a season under way, regardless of the calendar and the player's level.</summary>
static class BattlePassScenes
{
    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("battle-pass", static () => Season(stages: 3, taken: 3, static pass => pass.OpenMainPopup())),
        ("battle-pass-stages", static () => Season(stages: 2, taken: 3, CompleteTwo)),
        ("battle-pass-gold", static () => Season(stages: 9, taken: 8, OpenGold)),
        ("battle-pass-done", static () => Season(stages: 20, taken: 20, static pass => pass.OpenMainPopup())),
        ("battle-pass-chest", static () => Season(stages: 3, taken: 3, static pass => Tap(pass, row: 3))),
        ("battle-pass-locked", static () => Season(stages: 3, taken: 3, static pass => Tap(pass, row: 4))),
        ("battle-pass-icon", static () => Season(stages: 3, taken: 3, static pass => pass.BuyGoldStatus())),
        ("battle-pass-start", static () => Popup(BattlePassEventStartPopup.PopupName)),
        ("battle-pass-preview", static () => InLobby(static pass => pass.ShowProgressExternal())),
        ("battle-pass-info", static () => Popup(BattlePassPointsInfoPopup.PopupName)),
        ("battle-pass-ticket", static () => Popup(BattlePassEventBuyTicketPopup.PopupName)),
        ("battle-pass-bought", static () => Popup(BattlePassEventRewardPopup.PopupName)),
        ("battle-pass-reward", static () => Season(stages: 5, taken: 5, ClaimChest)),
        ("battle-pass-left", static () => Season(stages: 9, taken: 2, Ended)),
        ("battle-pass-end", static () => Season(stages: 14, taken: 15, Ended)),
        ("battle-pass-panels", static () => Season(stages: 3, taken: 3, ShowPanels)),
    ];

    static SceneObject InLobby(Action<BattlePassEvent> then) =>
        LobbyContext.Build().With(GalleryStage.Does(() => then(Resolver.Need<BattlePassEvent>()), after: 0.1f));

    static SceneObject Popup(string name) => Season(stages: 3, taken: 3, pass => pass.OpenEventPopup(name, null));

    static SceneObject Season(int stages, int taken, Action<BattlePassEvent> then) => InLobby(pass =>
    {
        pass.LevelsProgress = BaseSinglePlayerEvent.NoRun;
        pass.Activate(DateTimeProvider.Now.AddHours(123.2));
        pass.AddScore(pass.StagesTargets.Take(stages).Sum() + 7);
        for (var i = 0; i < stages; i++) pass.CompleteStage();
        for (var i = 0; i < taken; i++) pass.MarkRewardAsReceived(i, isGold: false);
        GalleryStage.When(() => pass.IsReallyActivated, () => then(pass));
    });

    static void CompleteTwo(BattlePassEvent pass)
    {
        pass.AddScore(18);
        pass.OpenMainPopup();
    }

    static void ClaimChest(BattlePassEvent pass) => pass.ReceiveReward(5, isGold: false, isSilent: false);

    static void OpenGold(BattlePassEvent pass)
    {
        pass.BuyGoldStatus();
        for (var i = 1; i < 8; i++) pass.MarkRewardAsReceived(i, isGold: true);
        pass.OpenMainPopup();
    }

    static void Tap(BattlePassEvent pass, int row)
    {
        pass.OpenMainPopup();
        GalleryStage.When(static () => Ladder() is { IsAnimationRunned: false }, () => Ladder()!.Rows[row].ShowBlob(isGold: true));

        static BattlePassEventMainPopup? Ladder() => Resolver.Need<IPopupManager>().ActivePopup as BattlePassEventMainPopup;
    }

    static void Ended(BattlePassEvent pass)
    {
        pass.AcceptEvent();
        pass.NoteEnd();
        pass.ShowEnd(static () => { });
    }

    static void ShowPanels(BattlePassEvent pass)
    {
        pass.IsTutorCompleted = pass.IsStartPopupShowed = true;
        pass.IncrementAttempt();
        var barrel = new BattlePassBarrelContainer();
        Resolver.Need<IPopupManager>().PopupParent!.Add(new DimFace().In(Box.Fill(),
            new BattlePassInshopController().In(Box.On(0.5f, 0.5f, 900, 220, y: 300)),
            new BattlePassPreloseViewController().In(Box.Of(900, 220)),
            barrel.Build(Box.On(0.5f, 0.5f, 900, 150, y: -270))));
        barrel.Setup("7", null, null);
    }
}
