/*
 * Wires the login bonuses and the timed gifts into the game. Declare registers the popups with the
 * functions that create them, Install and AfterLoads put the refresher and the manager into
 * Services, and AddTo gives a lobby's flow two more steps. The manager holds one controller for
 * each kind of bonus and hears of a lobby through LobbyVisit.
 */
using Spindrift.Engagement;
using Spindrift.Lobby;

namespace Spindrift.LiveOps;

/// <summary>Sets up the login bonuses, whose kind the parameters choose, and a gift every few hours.</summary>
sealed class BonusesFeature : Feature
{
    const int RefreshHour = 8, WeeklyReminderId = 2117;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => BonusScenes.All;

    /// <summary>
    /// The calendar and the boxes both store their claim under DailyClaimKey, so that one key
    /// stands for both kinds here.
    /// </summary>
    public override IEnumerable<RecordJoin> Joins =>
    [
        RecordJoin.Later(BonusUserData.DailyClaimKey, WeeklyBonusUserData.ClaimKey, BonusRefresher.LastRefreshKey,
            GiftsRedeemController.LastRedeemKey),
    ];

    public override void Declare(Scenes scenes)
    {
        // The list of popups expects names without folders.
        PopupsList.Add(Path.GetFileName(DailyBonusModel.Popup), static () => new DailyBonusPopup(), Bundled.Lobby);
        PopupsList.Add(Path.GetFileName(WeeklyBonusModel.Popup), static () => new WeeklyDailyBonusPopup(), Bundled.Lobby);
        // This name has no folder to strip, unlike "DailyBonus/DailyBonus", which is listed as
        // "DailyBonus".
        PopupsList.Add(RandomDailyBonusModel.Popup, static () => new RandomDailyBonusPopup(), Bundled.Lobby);
        PopupsList.Add<GiftRewardPopup>(Bundled.Lobby);
    }

    public override void Install() => Services.Add(new BonusRefresher(RefreshHour));

    public override void AfterLoads() => Services.Add(new BonusManager
    {
        controllers =
        [
            new DailyBonusController
            {
                bonusButton = static () => new DailyBonusButton().Dressed("calendar", "bonus_caption", static () => 1),
            },
            new RandomDailyBonusController
            {
                bonusButton = static () => new RandomDailyBonusButton().Dressed("boxes", "bonus_caption", static () => 1),
            },
            new WeeklyDailyBonusController
            {
                rewardGoNotification = new NotificationsCollection.SerializedPushNotification
                {
                    Id = WeeklyReminderId, Name = "weeklyBonusReward", Title = "bonus_title", Message = "bonus_reminder",
                },
            },
        ],
    });

    public override void AddTo(LobbyLayers lobby)
    {
        lobby.Flow.Add(new LobbyVisit());
        lobby.Flow.Add(new GiftsRedeemController());
    }

    /// <summary>Tells the manager of each new lobby, since it outlives scenes.</summary>
    sealed class LobbyVisit : Component
    {
        /// <summary>
        /// The manager is looked up at each visit, and the visit passes without effect if none is
        /// found.
        /// </summary>
        protected override void Start() => Resolver.Find<BonusManager>()?.OnLobbyStarted();
    }
}
