namespace Spindrift.Ads;

/// <summary>Names of the locations that offer an ad for a reward.</summary>
public static class AdLocations
{
    public static readonly IReadOnlyList<string> All =
    [
        AdLocationProvider.DefaultLocationName,
        AdPlacements.Revive, AdPlacements.RefreshCards, AdPlacements.TakeAllCards, AdPlacements.BonusCard,
        RewardedOfferAddLevels.DamagePlacement, RewardedOfferAddLevels.IncomePlacement, AdPlacements.DoubleCoins, AdPlacements.Gems,
        AdPlacements.DoubleChests, AdPlacements.MoreKeys, "more_keys_popup", AdPlacements.StoreGems, AdPlacements.StoreChest,
        "infinite_mode_attempt", "time_attack_attempt", "time_attack_extend", "dungeon_entry", "dungeon_ticket", "dungeon_mana",
        "duel_ticket", "leaderboard_buster",
        "daily_pickup", "daily_quest_reroll", "BattlePassRewardButton", AdPlacements.LobbyReward, "gift", "DoubleDailyBonus",
    ];

    /// <summary>
    /// The rules that every location gets. An empty entry in the document lets them all pass, so the studio can restrict any location
    /// remotely. One of them tells a waiting button when an ad has loaded.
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
