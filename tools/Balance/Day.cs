namespace Spindrift.Tools;

/// <summary>What a player has done on one day, and what they have at its end.</summary>
public sealed record Day
{
    public const int Week = 7, Month = 30;

    /// <summary>The number of the day, from 1.</summary>
    public required int Number { get; init; }

    public List<RunRecord> Runs { get; init; } = [];

    public Ledger Income { get; init; } = new();

    /// <summary>Levels of the workshop and of cards that were bought on this day.</summary>
    public int Bought { get; init; }

    public int WorkshopLevels { get; init; }

    public int Prizes { get; init; }

    public bool HasAllPrizes { get; init; }

    public int Rank { get; init; }

    /// <summary>Whether the rank allows no further level of either workshop upgrade.</summary>
    public bool IsCapped { get; init; }

    public int CardLevels { get; init; }

    public int Cards { get; init; }

    public long Coins { get; init; }

    public long Gems { get; init; }

    /// <summary>Why a player would give the game up on this day; null when there is no reason.</summary>
    public string? Fault =>
        IsCapped && Coins > 0 ? $"Day {Number}: the workshop is capped at {WorkshopLevels} levels, and {Coins} coins are left"
        : Number <= Week && Bought == 0 ? $"Day {Number}: there was nothing to buy"
        : Number <= Month && HasAllPrizes ? $"Day {Number}: the workshop has no prize left to want"
        : null;
}
