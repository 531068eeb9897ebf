using System.Collections;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Legacy;

namespace Spindrift.App;

/// <summary>
/// Builds the player's level and starts it. As long as nothing shows how a run went, the next one follows by itself.
/// </summary>
public sealed class LevelLoader : Component
{
    /// <summary>
    /// Hit points of open and of solid rings. Generated ones count on upgrades that can be bought during the run; with these,
    /// a ball without any wins about every second level in a minute and a half.
    /// </summary>
    public double OpenRingHp = 15, SolidRingHp = 30;

    const float NextLevelAfter = 3;
    const int GenerationLevels = 1000;

    readonly LevelGenerationBalanceConfig _tuning = new() { lineMaterial = new RingMaterial() };
    LevelBuilder? _builder;
    IGlobalStatesController _states = null!;

    /// <summary>Where levels are built. Asleep until the first one is: a run without rings would count as won.</summary>
    public required SceneObject LevelShell;

    public void Load()
    {
        var number = Resolver.Need<IInGameEntry>().CurrentLevelNumber;
        var level = LevelRingsGenerator.GenerateModel(_tuning, new LevelRingsGenerator.LevelGenerationParams
        {
            levelIndex = number - 1, totalLevels = GenerationLevels, seed = Dice.Range(0, int.MaxValue),
        });
        foreach (var ring in level.rings) ring.hp = ring.gapSize > 0 ? OpenRingHp : SolidRingHp;

        LevelShell.ActiveSelf = true;
        _builder ??= new LevelBuilder(LevelShell);
        _builder.Build(level, _tuning.lineMaterial, _tuning.slowEffectMaterial, _tuning.pictureMaterial);
        var run = _builder.LevelManager!;
        run.SetWasGenerated(true);
        run.SetInfiniteSession(null);
        run.SetDungeonSession(null);
        run.ResetForLevel();
        _states.ShowBehaviourElements(BehaviourElements.Level);
    }

    protected override void Wake() => _states = Resolver.Need<IGlobalStatesController>();

    protected override void Enable() => _states.OnBehaviourMenuElementsCalledAction += OnState;

    protected override void Disable() => _states.OnBehaviourMenuElementsCalledAction -= OnState;

    // All windows and elements of the scene are awake by then.
    protected override void Start() => Load();

    void OnState(string name)
    {
        if (name == BehaviourEvents.EndLevel) Run(LoadNext());
    }

    IEnumerator LoadNext()
    {
        var run = LevelManager.Instance!;
        if (run.CurrentRingID >= run.Rings.Length)
            Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("campaign", "", run.LevelNumber + 2, save: true);
        yield return Wait.Seconds(NextLevelAfter);
        Load();
    }
}
