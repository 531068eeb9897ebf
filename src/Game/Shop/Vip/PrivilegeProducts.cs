using Spindrift.PlayerData;

namespace Spindrift.Shop;

public enum PrivilegeOffer
{
    DailyGift = 0,
    AdFree = 1,
    Monthly = 2,
    LifetimeGems = 3,
}

/// <summary>Names and amounts of what the VIP offers sell and give.</summary>
public static class PrivilegeProducts
{
    public const string AdFree = ShopProducts.VipAdFree, LifetimeGems = ShopProducts.VipGems, Monthly = ShopProducts.VipMonthly;

    public const string DailyGiftReward = "vip_daily_gift", AdFreeDailyReward = "vip_adfree_daily",
        MonthlyDailyReward = "vip_monthly_daily", LifetimeGemsDailyReward = "vip_gems_daily";

    /// <summary>Currency in which a purchased month is delivered.</summary>
    public const string MonthlyToken = "vipMonth";

    public const int MonthlyDays = 30, MonthlyInfiniteTickets = 2, MonthlyDungeonTickets = 1, LifetimeDuelTickets = 1;

    /// <summary>Keys given instead of one ticket for a mode that the player cannot enter yet.</summary>
    public const int InfiniteTicketKeys = 10, DungeonTicketKeys = 15, DuelTicketKeys = 10;

    public const string Keys = Currency.Keys;

    /// <summary>The product that is given for an offer's daily claim.</summary>
    public static string RewardOf(PrivilegeOffer offer) => offer switch
    {
        PrivilegeOffer.DailyGift => DailyGiftReward,
        PrivilegeOffer.AdFree => AdFreeDailyReward,
        PrivilegeOffer.Monthly => MonthlyDailyReward,
        _ => LifetimeGemsDailyReward,
    };
}
