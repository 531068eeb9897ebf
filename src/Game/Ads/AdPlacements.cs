namespace Spindrift.Ads;

public static class AdPlacements
{
    public const string RefreshCards = "refresh_deck", TakeAllCards = "obtain_deck", BonusCard = "legendary_bonus_card", Revive = "revive";

    public const string DoubleChests = "double_reward", MoreKeys = "more_keys";

    public const string DoubleCoins = "bonus_coinsX2", Gems = "bonus_gems";

    /// <summary>The interstitial at the end of a run.</summary>
    public const string ShortBreak = "short_break";

    public const string StoreGems = "store_gem", StoreChest = "store_chest", LobbyReward = "lobby_reward";

    /// <summary>The interstitial after an offer with a bonus card.</summary>
    public const string AfterBonusCard = "skip_choose_legendary";
}
