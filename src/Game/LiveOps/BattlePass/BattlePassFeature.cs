using Spindrift.Engagement;

namespace Spindrift.LiveOps;

/// <summary>Sets up the battle pass: its event, icon and popups.</summary>
sealed class BattlePassFeature : Feature
{
    public const string BundleName = "battle_pass.hd", Group = "battlePassGroup";

    const int ReminderId = 2001;

    static PathAndBundleNamePair IconLink => Bundled.Link(BundleName, "BattlePassIcon");

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => BattlePassScenes.All;

    public override IEnumerable<RecordJoin> Joins => [BattlePassJoin.Rule];

    public override void Declare(Scenes scenes)
    {
        Bundled.Add(IconLink, BattlePassEventIcon.Blueprint);
        Bundled.Add(BattlePassShopPack.Link, BattlePassShopPack.Blueprint);
        Bundled.Add(BattlePassEventMovesEndPopup.PanelLink, BattlePassEventMovesEndPopup.Panel);
        PopupsList.Add(BattlePassEventStartPopup.PopupName, static () => new BattlePassEventStartPopup(), BundleName);
        PopupsList.Add(BattlePassEventMainPopup.PopupName, static () => new BattlePassEventMainPopup(), BundleName);
        PopupsList.Add(BattlePassEventBuyTicketPopup.PopupName, static () => new BattlePassEventBuyTicketPopup(), BundleName);
        PopupsList.Add(BattlePassEventRewardPopup.PopupName, static () => new BattlePassEventRewardPopup(), BundleName);
        PopupsList.Add(BattlePassPointsInfoPopup.PopupName, static () => new BattlePassPointsInfoPopup(), BundleName);
        PopupsList.Add(BattlePassEndPopup.PopupName, static () => new BattlePassEndPopup(), BundleName);
    }

    public override void Install()
    {
        if (Resolver.Find<LiveOpsRoot>() is not { } events) return;
        var pass = new BattlePassEvent
        {
            requiredBundleNames = [BundleName],
            startEventPopupName = BattlePassEventStartPopup.PopupName, previewPopupName = BattlePassEventStartPopup.PopupName,
            mainPopupName = BattlePassEventMainPopup.PopupName, winEventPopupName = BattlePassEventRewardPopup.PopupName,
            loseEventPopupName = BattlePassEndPopup.PopupName,
            rewardGoNotification = new NotificationsCollection.SerializedPushNotification
            {
                Id = ReminderId, Name = "battlePassReward", Title = "bp_title", Message = "bp_reminder",
            },
        };
        events.Add(BattlePassEvent.EventName, pass, group: Group);
        events.Previews.eventPreviews.Add(new SinglePlayerEventPreview { eventName = BattlePassEvent.EventName, levelStartFrom = 2 });
    }

    public override void AddTo(LobbyLayers lobby) => lobby.Flow.Add(
        new SinglePlayerDependedObjectLoader { eventName = BattlePassEvent.EventName, pathToBlueprint = IconLink, isPreview = true });

    public override void AddTo(LevelLayers level)
    {
        if (Resolver.Find<BattlePassEvent>() is { } pass) level.Root.Add(new BattlePassInGameController { eventInstance = pass });
    }
}
