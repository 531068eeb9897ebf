namespace Spindrift.Shop;

/// <summary>Stored with the player, under these names.</summary>
public sealed class PrivilegesState
{
    /// <summary>UTC; 0 when no month was ever bought.</summary>
    public long monthlyExpiresTicks;

    /// <summary>The local day of the last claim; empty for never.</summary>
    public string dailyGiftClaimed = "", adFreeClaimed = "", monthlyClaimed = "", lifetimeGemsClaimed = "";

    /// <summary>The later end, and of each claim the later day.</summary>
    public static PrivilegesState Join(PrivilegesState one, PrivilegesState other, DateTime utcNow)
    {
        one.monthlyExpiresTicks = Math.Max(one.monthlyExpiresTicks, other.monthlyExpiresTicks);
        foreach (var offer in Enum.GetValues<PrivilegeOffer>())
            one.ClaimOf(offer) = Stamp.Later(one.ClaimOf(offer), other.ClaimOf(offer), utcNow);
        return one;
    }

    internal ref string ClaimOf(PrivilegeOffer offer)
    {
        if (offer == PrivilegeOffer.DailyGift) return ref dailyGiftClaimed;
        if (offer == PrivilegeOffer.AdFree) return ref adFreeClaimed;
        return ref offer == PrivilegeOffer.Monthly ? ref monthlyClaimed : ref lifetimeGemsClaimed;
    }
}
