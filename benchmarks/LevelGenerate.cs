using Spindrift.Gameplay;

namespace Spindrift.Bench;

/// <summary>Generating the rings of one campaign level of 34, without files.</summary>
sealed class LevelGenerate() : Figure("level.generate", "ms")
{
    const int Levels = 500, Scale = 1000;

    readonly LevelGenerationBalanceConfig _tuning = new() { minRingsPerLevel = 34, maxRingsPerLevel = 34 };

    protected override double Round() =>
        1000 * Time(Levels, seed => LevelRingsGenerator.Generate(_tuning, new(Scale / 2, Scale, seed, playerPowerDps: 10))) / Levels;
}
