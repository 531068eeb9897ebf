using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Plans all stages of a dungeon run at its start: a first one, two routes through each stage in the middle, and the boss. No stage has a
/// type that the stage before it offered.
/// </summary>
public sealed class DungeonRunPlan
{
    const int LevelTypeCount = 6, GuardianFeatureCount = 3;

    readonly DungeonStageSpec _first, _boss;
    readonly DungeonStageSpec[] _standardRoutes, _dangerousRoutes;

    DungeonRunPlan(int seed, int stageCount)
    {
        Seed = seed;
        var random = new SeededRandom(seed);
        var used = new HashSet<DungeonLevelType>();
        _standardRoutes = new DungeonStageSpec[Math.Max(2, stageCount) - 2];
        _dangerousRoutes = new DungeonStageSpec[_standardRoutes.Length];

        _first = Stage(0, PickType(random, used), dangerous: false, random);
        used.Add(_first.type);
        for (var i = 0; i < _standardRoutes.Length; i++)
        {
            var standard = PickType(random, used);
            used.Add(standard);
            var dangerous = PickType(random, used);
            _standardRoutes[i] = Stage(i + 1, standard, dangerous: false, random);
            _dangerousRoutes[i] = Stage(i + 1, dangerous, dangerous: true, random);
            used.Clear();
            used.Add(standard);
            used.Add(dangerous);
        }
        _boss = Stage(StageCount - 1, PickType(random, used), dangerous: false, random) with
        {
            isBoss = true,
            guardian = (DungeonGuardianFeature)random.Next(GuardianFeatureCount),
        };
    }

    public int Seed { get; }

    public int StageCount => _standardRoutes.Length + 2;

    /// <summary>Plans a run. The same seed and count give the same plan.</summary>
    /// <param name="stageCount">The number of stages, at least 2.</param>
    public static DungeonRunPlan Create(int seed, int stageCount) => new(seed, stageCount);

    public DungeonStageSpec GetStage(int index, bool dangerous)
    {
        if (index < 1) return _first;
        if (index > _standardRoutes.Length) return _boss;
        return (dangerous ? _dangerousRoutes : _standardRoutes)[index - 1];
    }

    static DungeonLevelType PickType(SeededRandom random, HashSet<DungeonLevelType> used)
    {
        Span<DungeonLevelType> left = stackalloc DungeonLevelType[LevelTypeCount];
        var count = 0;
        for (var type = 0; type < LevelTypeCount; type++)
            if (!used.Contains((DungeonLevelType)type)) left[count++] = (DungeonLevelType)type;
        return left[random.Next(count)];
    }

    /// <summary>Makes a stage and draws its seed.</summary>
    static DungeonStageSpec Stage(int index, DungeonLevelType type, bool dangerous, SeededRandom random) =>
        new() { stageIndex = index, type = type, dangerous = dangerous, seed = random.Next() };
}
