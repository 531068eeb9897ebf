namespace Spindrift.Shop;

/// <summary>The player's VIP data. The names of its fields are those in storage.</summary>
public sealed class PrivilegesState
{
    /// <summary>When the monthly card ends, in UTC ticks; 0 if none was ever bought.</summary>
    public long monthlyExpiresTicks;

    /// <summary>Local day of each offer's last claim; empty for never.</summary>
    public string dailyGiftClaimed = "", adFreeClaimed = "", monthlyClaimed = "", lifetimeGemsClaimed = "";

    /// <summary>Combines the data of two devices: the later end of the monthly card, and the later day of each claim.</summary>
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
