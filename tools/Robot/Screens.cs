namespace Spindrift.Tools;

/// <summary>All that a player can come to see, each by the component that shows it or by the name under which it opens.</summary>
public static class Screens
{
    public static readonly IReadOnlySet<string> All = new HashSet<string>
    {
        // The start, and what may open anywhere
        "SplashScreen", "LoaderView", "DownloadingSceneView", "PrivacyPolicyController", "SkipVideoButton", "Toast", "MessagePopup",
        "QuestionPopup", "ChooseManyPopup", "ExitPopup", "NoInternetPopup", "PurchasesNotSupportedPopup", "PlatformLoginPopup",
        "RewardPopup", "RewardController", "TutorialOverlay", "TutorialPopup", "TutorialIntro",

        // The lobby and its tabs
        "BarController", "VornelFieldCurrencyCounter", "KeyFieldCounter", "LobbyIconPanel", "LobbyMapController", "MainMenuChapterField",
        "MainMenuOffer", "SettingsWindow", "LanguagePickerPanel", "BarWindowPowerups", "CardInfoWindow", "BarWorkshop",
        "CoreUpgradesPrize", "CoreUpgradeNotEnoughBlob", "BarWindowGroupStore", "ExperienceMainPopup",

        // What is sold
        "CoinPackPopup", "CoinInfoBlob", "UpgradeOfferPopup", "VipLobbyIcon", "PrivilegesPopup", "TicketShopPopup", "TicketAccessPopup",
        "NoAdsLobbyIcon", "AdLobbyIcon", "NoAdsPopup", "RemoveAdsPopup", "ADWatchPopup", "AdBreakPopup", "OfferButton", "OfferPopup",
        "GenericSpecialOfferPopup", "BonusPackSpecialOfferPopup", "OneShotSpecialOfferPopup", "SpecialOfferPopupPlinthUI",

        // A run
        "BarLevelBoostsButton", "ControlButtonController", "ExperianceController", "GameSkinViewController", "LevelProgressInfo",
        "RewardOfferView", "ShortBreakField", "UpgradeOffersWindow", "LegendaryCardFtueOverlay", "ReviveWindow", "EndRoundWindow",
        "PickChestWindow", "GameStats",

        // Keys and modes
        "KeyChestsButton", "KeyChestsPopup", "KeysShortagePopup", "GameModesPopup", "InfiniteWindow", "InfiniteUnlockedPopup",
        "InfiniteSummaryPopup", "InfiniteRewardPopup", "InfiniteResultPopup", "InfiniteHud", "InfiniteRewardBlob", "TimeAttackWindow",
        "TimeAttackUnlockedPopup", "TimeAttackSummaryPopup", "TimeAttackResultPopup", "TimeAttackExtendPopup", "TimeAttackHud",
        "DungeonWindow", "DungeonChoicePopup", "DungeonMapWindow",

        // The duel
        "DuelLobbyView", "DuelWindow", "DuelSummaryPopup", "DuelRulesPopup", "DuelSearchPopupController", "DuelCountdown",
        "DuelIntroHints", "DuelScoreboard", "DuelOpponentStatsView", "DuelOpponentPerkToast", "DuelUpgradeOffersWindow",
        "DuelResultWindow",

        // League and events
        "LeaderboardWidget", "LeaderboardScreen", "WeeklyResultsPanel", "LeaderboardsWeeklyRewards", "BotProfilePanel",
        "LeaderboardsBoosterPopup", "BattlePassEventIcon", "BattlePassEventMainPopup", "BattlePassEventStartPopup",
        "BattlePassPointsInfoPopup", "BattlePassEndPopup", "BattlePassMainPopupBlob",
        "BattlePassEventBuyTicketPopup", "BattlePassEventRewardPopup", "SkyRaceLobbyIcon", "SkyRaceStartPopup", "SkyRaceMainPopup",

        // Every day
        "DailyQuestsWidget", "DailyQuestsScreen", "DailyQuestsCompleteScreen", "DailyQuestsDetailsScreen", "DailyQuestsRerollScreen",
        "DailyQuestsChestRewardScreen", "DailyQuestsUnlockedScreen",
        "DailyBonusButton", "RandomDailyBonusButton", "GiftLobbyIcon", "DailyBonusPopup", "RandomDailyBonusPopup",
        "WeeklyDailyBonusPopup", "GiftRewardPopup", "RatingScreen", "RatingFeedbackScreen", "NewAwardPopup",
    };

    /// <summary>Adds those that the running game shows now.</summary>
    internal static void Note(HashSet<string> reached)
    {
        foreach (var c in Find.All<Component>())
        {
            if (!c.IsOn) continue;
            if (All.Contains(c.GetType().Name)) reached.Add(c.GetType().Name);
            if (c is Popup && All.Contains(c.Object.Name)) reached.Add(c.Object.Name);
        }
    }
}
