namespace Spindrift.Meta;

/// <summary>A prize of the workshop, granted when the levels of both upgrades add up to its level.</summary>
/// <param name="Amount">The new value of what is gained; only coins are added to those that the player has.</param>
public sealed record WorkshopPrize(int Level, WorkshopGain Gain, float Amount)
{
    /// <summary>The effects of the prizes. Saved games store the position in this list, so the order must not change.</summary>
    static readonly (WorkshopGain Gain, float Amount)[] s_effects =
    [
        (WorkshopGain.BallSlots, 1), (WorkshopGain.TrailSlots, 1), (WorkshopGain.Coins, 1000), (WorkshopGain.Rank, 1),
        (WorkshopGain.BallSlots, 2), (WorkshopGain.CritChance, 2.5f), (WorkshopGain.TrailSlots, 2), (WorkshopGain.Rank, 2),
        (WorkshopGain.CritFactor, 3), (WorkshopGain.StartCash, 200), (WorkshopGain.BallSlots, 3), (WorkshopGain.Rank, 3),
        (WorkshopGain.TrailSlots, 3), (WorkshopGain.CoinsPerRing, 5), (WorkshopGain.Coins, 15000), (WorkshopGain.Rank, 4),
    ];

    /// <summary>Creates a prize for each level. If there are more levels than effects, the last prizes are only marks.</summary>
    public static WorkshopPrize[] At(int[] levels) =>
    [
        .. levels.Select(static (level, i) =>
        {
            var (gain, amount) = s_effects.ElementAtOrDefault(i);
            return new WorkshopPrize(level, gain, amount);
        }),
    ];
}

public enum WorkshopGain
{
    None,
    Rank,
    Coins,
    BallSlots,
    TrailSlots,
    CritChance,
    CritFactor,
    StartCash,
    CoinsPerRing,
}
