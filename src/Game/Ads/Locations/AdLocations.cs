namespace Spindrift.Ads;

/// <summary>Where the game offers an ad for a reward.</summary>
public static class AdLocations
{
    public static readonly IReadOnlyList<string> All =
    [
        AdLocationProvider.DefaultLocationName,
        AdPlacements.Revive, AdPlacements.RefreshCards, AdPlacements.TakeAllCards, AdPlacements.BonusCard,
        "damage_boost_levels", "income_boost_levels", AdPlacements.DoubleCoins, AdPlacements.Gems, AdPlacements.DoubleChests,
        AdPlacements.MoreKeys, "more_keys_popup", AdPlacements.StoreGems, AdPlacements.StoreChest,
        "infinite_mode_attempt", "time_attack_attempt", "time_attack_extend", "dungeon_entry", "dungeon_ticket", "dungeon_mana",
        "duel_ticket", "leaderboard_buster",
        "daily_pickup", "daily_quest_reroll", "BattlePassRewardButton", AdPlacements.LobbyReward, "gift", "DoubleDailyBonus",
    ];

    /// <summary>
    /// Those that an empty entry in the document lets pass, so that the studio can tighten any location from afar, and the one that
    /// tells a waiting button when an ad has come.
    /// </summary>
    public static List<BaseAdsValidator?> UsualRules(string location) =>
    [
        new CurrentLvlAdsValidator(),
        new TimeFromInstallAdsValidator(),
        new LastUsageAdsValidator(),
        new UsageCountInSessionAdsValidator(),
        new VisitCountInTimeAdsValidator(),
        new VisitInSessionAdsValidator(),
        new LimiterAdsValidator { limiterName = location },
        new ServerStatAdsValidator { type = AdsType.Rewarded },
        new IsVideoReadyAdsValidator(),
    ];
}
