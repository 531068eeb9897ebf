using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Meta;

namespace Spindrift.Balance;

/// <summary>
/// The numbers that balance the game. They are edited in content/tuning.json; the ones here stand in for what is missing there.
/// </summary>
public sealed class GameTuning
{
    public UpgradeTuning upgrades = new();

    /// <summary>Experience for the first run levels: the first counts once, the others three times.</summary>
    [AtLeast(1)] public int[] experience = [8, 6, 8, 10, 12, 14, 16, 18, 20, 22, 25, 28, 31, 34, 37, 40, 43];

    public CardsTuning cards = new();

    /// <summary>How campaign levels are generated, where it differs from the generator's own tuning.</summary>
    [Overrides] public LevelGenerationBalanceConfig generation = new()
    {
        damageUpgradeCurve = RunUpgrades.Damage with { }, incomeUpgradeCurve = RunUpgrades.Income with { },
    };

    public static GameTuning Current => Game.Shared<Shared>().Reading.Result;

    /// <summary>Begins to read the file beside whatever else the start of the game has to do.</summary>
    public static void Prepare() => Game.Shared<Shared>();

    static GameTuning Read()
    {
        var tuning = new GameTuning();
        TuningFile.Read(Path.Combine(Game.Current.Devices.Machine.PackagedFolder, "tuning.json"), tuning);
        return tuning;
    }

    sealed class Shared
    {
        public readonly Task<GameTuning> Reading = Task.Run(Read);
    }
}
