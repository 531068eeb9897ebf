using Spindrift.LiveOps;
using Spindrift.Lobby;

namespace Spindrift.Tools;

/// <summary>
/// All that a player can come to see, each by the component that shows it or by the name under which it opens. Not listed is what no
/// code, document or build setting opens for a player, such as the splash, the currency shops and the ad break: see the gallery.
/// </summary>
public static class Screens
{
    public static readonly IReadOnlySet<string> All = new HashSet<string>
    {
        // The start, and what may open anywhere
        "LoaderView", "DownloadingSceneView", "PrivacyPolicyController", "ConsentForm", "Toast", "MessagePopup", "GameExitPopup",
        "NoInternetPopup", "PlatformLoginPopup", "RewardPopup", "RewardController", "TutorialOverlay", "TutorialIntro",

        // What stands in for the outside
        "Checkout", "HouseAd", "HouseBanner", "SignInPanel", "PageWindow", "ThanksCard",

        // The lobby and its tabs
        "BarController", "VornelFieldCurrencyCounter", "KeyFieldCounter", "LobbyIconPanel", "LobbyMapController", "MainMenuChapterField",
        "MainMenuOffer", "SettingsWindow", "LanguagePickerPanel", "BarWindowPowerups", "CardInfoWindow",
        "BarWorkshop", "CoreUpgradesPrize", "CoreUpgradeNotEnoughBlob", "BarStore", "ExperienceMainPopup",

        // What is sold
        "CoinPackPopup", "CoinInfoBlob", "UpgradeOfferPopup", "VipLobbyIcon", "PrivilegesPopup", "VipTicketsInfo", "TicketShopPopup",
        "TicketAccessPopup", "NoAdsLobbyIcon", "AdLobbyIcon", "NoAdsPopup", "RemoveAdsPopup", "ADWatchPopup",
        "PlinthUIOfferButton", "OfferPopup", "OneShotSpecialOfferPopup", "SpecialOfferPopupPlinthUI",

        // A run
        "BarLevelBoostsButton", "ControlButtonController", "ExperianceController", "GameSkinViewController", "LevelProgressInfo",
        "RewardOfferView", "KeyLimitMessage", "UpgradeOffersWindow", "LegendaryCardFtueOverlay", "ReviveWindow", "EndRoundWindow",
        "PickChestWindow", "GameStats",

        // Keys and modes
        "KeyChestsButton", "KeyChestsPopup", "KeysShortagePopup", "GameModesPopup", "InfiniteWindow", "InfiniteUnlockedPopup",
        "InfiniteSummaryPopup", "InfiniteRewardPopup", "InfiniteResultPopup", "InfiniteHud", "InfiniteRewardBlob", "TimeAttackWindow",
        "TimeAttackUnlockedPopup", "TimeAttackSummaryPopup", "TimeAttackResultPopup", "TimeAttackExtendPopup", "TimeAttackHud",
        "DungeonWindow", "DungeonChoicePopup", "DungeonMapWindow", "DungeonMainScreen", "DungeonMapScreen", "DungeonShopScreen",
        "DungeonVictoryScreen", "DungeonDefeatScreen",

        // The duel
        "DuelLobbyView", "DuelWindow", "DuelSummaryPopup", "DuelRulesPopup", "DuelSearchPopupController", "DuelCountdown",
        "DuelIntroHints", "DuelScoreboard", "DuelOpponentStatsView", "DuelOpponentPerkToast", "DuelUpgradeOffersWindow",
        "DuelResultWindow",

        // League and events
        "LeaderboardWidget", "LeaderboardScreen", "WeeklyResultsPanel", "LeaderboardsWeeklyRewards", "BotProfilePanel",
        "LeaderboardsBoosterPopup", "BattlePassEventIcon", "BattlePassEventMainPopup", "BattlePassEventStartPopup",
        "BattlePassPointsInfoPopup", "BattlePassEndPopup", "BattlePassMainPopupBlob", "BattlePassEventBuyTicketPopup",
        "BattlePassEventRewardPopup", "SkyRaceLobbyIcon", "SkyRaceStartPopup", "SkyRaceMainPopup", "SkyRaceRulesPopup",
        "SkyRaceLostPopup", "SkyRaceLateRewardPopup",

        // Every day
        "DailyQuestsWidget", "DailyQuestsScreen", "DailyQuestsCompleteScreen", "DailyQuestsDetailsScreen", "DailyQuestsRerollScreen",
        "DailyQuestsChestRewardScreen", "DailyQuestsUnlockedScreen", "DailyBonusButton", "RandomDailyBonusButton", "GiftLobbyIcon",
        "DailyBonusPopup", "RandomDailyBonusPopup", "WeeklyDailyBonusPopup", "GiftRewardPopup", "RatingScreen", "RatingFeedbackScreen",
        "NewAwardPopup",
    };

    /// <summary>Adds the screens of which the running game shows something now.</summary>
    public static void Note(HashSet<string> reached)
    {
        foreach (var c in Find.All<Component>())
        {
            if (c is Drawable or Control || !c.IsOn) continue;
            Note(c, c.GetType().Name);
            if (c is Popup) Note(c, c.Object.Name);
        }

        void Note(Component c, string name)
        {
            if (!All.Contains(name) || reached.Contains(name)) return;
            if (FaceOf(c) is { } face && Eyes.SeesAnyOf(face)) reached.Add(name);
        }
    }

    /// <summary>The object that shows a component: mostly its own, but some components lie on or beside another one.</summary>
    static SceneObject? FaceOf(Component c) => c switch
    {
        HintBubble { IsShown: false } => null,
        DailyQuestsWidget => Find.Named(DailyQuestsWidget.ButtonName),
        _ => c.Object,
    };
}
