namespace Spindrift.Meta;

/// <summary>What the workshop gives when its two upgrades have come to a level together.</summary>
/// <param name="Amount">Coins are added; of everything else it is what the player has from then on.</param>
public sealed record WorkshopPrize(int Level, WorkshopGain Gain, float Amount)
{
    /// <summary>Stored games count prizes by their place here, so the order stays.</summary>
    static readonly (WorkshopGain Gain, float Amount)[] s_effects =
    [
        (WorkshopGain.BallSlots, 1), (WorkshopGain.TrailSlots, 1), (WorkshopGain.Coins, 1000), (WorkshopGain.Rank, 1),
        (WorkshopGain.BallSlots, 2), (WorkshopGain.CritChance, 2.5f), (WorkshopGain.TrailSlots, 2), (WorkshopGain.Rank, 2),
        (WorkshopGain.CritFactor, 3), (WorkshopGain.StartCash, 200), (WorkshopGain.BallSlots, 3), (WorkshopGain.Rank, 3),
        (WorkshopGain.TrailSlots, 3), (WorkshopGain.CoinsPerRing, 5), (WorkshopGain.Coins, 15000), (WorkshopGain.Rank, 4),
    ];

    /// <summary>A prize for each of the levels. Those beyond the last effect are only a mark.</summary>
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
