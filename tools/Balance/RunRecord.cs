namespace Spindrift.Tools;

/// <summary>The result of one run.</summary>
public sealed record RunRecord
{
    /// <summary>The seed of the run's player.</summary>
    public required int Career { get; init; }

    /// <summary>The level's number, from 1.</summary>
    public required int Level { get; init; }

    public required bool IsWon { get; init; }

    public required int Passed { get; init; }

    public required int Rings { get; init; }

    public required float Seconds { get; init; }

    public required double Cash { get; init; }

    public required double Coins { get; init; }

    public required double Keys { get; init; }

    /// <summary>The total level of the damage upgrade at the end of the run.</summary>
    public required int Damage { get; init; }

    public required int Income { get; init; }

    /// <summary>The greatest hit points of a ring, and the greatest damage of a hit.</summary>
    public required double MostHp { get; init; }

    public required double MostDamage { get; init; }

    /// <summary>Names of cards, each as often as it was offered or taken.</summary>
    public required List<string> Offered { get; init; }

    /// <inheritdoc cref="Offered"/>
    public required List<string> Taken { get; init; }
}
