namespace Spindrift.Gameplay;

/// <summary>Names of the events that gameplay sends. Their comments list the keys of the payload.</summary>
public static class GameplayEvents
{
    public const string RunStarted = "run_started";

    /// <summary>Payload: "stageReached", "ringsDestroyed", "coinsEarned", "expEarned".</summary>
    public const string RunFinished = "run_finished";

    public const string EscapePerformed = "escape_performed";

    /// <summary>Payload: "currencyType" ("Cash", "Coins" or "EXP") and "amount".</summary>
    public const string CurrencyEarned = "currency_earned";

    public const string ReviveUsed = "revive_used";

    public const string BallBounced = "ball_bounced";

    public const string CritHit = "crit_hit";

    /// <summary>Payload: "isCritKill", "isBomb" and "status" ("BASE", "FROST" or "BURN").</summary>
    public const string RingDestroyed = "ring_destroyed";

    /// <summary>Payload: "boostType" ("Freeze" or "Shockwave").</summary>
    public const string BoostUsed = "boost_used";

    /// <summary>Payload: "cardType", "cardName" and "isTopTier".</summary>
    public const string CardPicked = "card_picked";

    /// <summary>Payload: "cardType", "cardName" and "newLevel".</summary>
    public const string CardUpgraded = "card_upgraded";

    public const string CardRefreshUsed = "card_refresh_used";

    public const string GetAll3CardsUsed = "get_all_3_cards_used";

    public const string PlayerLevelUp = "player_level_up";

    /// <summary>Payload: "multiplier" and "source" ("run").</summary>
    public const string CoinMultiplierActivated = "coin_multiplier_activated";

    public const string RewardedAdWatched = "rewarded_ad_watched";

    public const string LoginDayClaimed = "login_day_claimed";

    public const string ShopFreePickupClaimed = "shop_free_pickup_claimed";
}
