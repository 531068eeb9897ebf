namespace Spindrift.Level;

/// <summary>Builds levels of every kind in the scene and starts them.</summary>
public sealed class LevelLoader : Component, ISceneComponent
{
    static readonly DungeonStageStats s_nothing = new(false, 0, 0, 0, 0, 0, 0, 0, 0);

    LevelGenerationBalanceConfig _tuning = null!;
    LevelBuilder? _builder;
    bool _isLoading;

    /// <summary>
    /// The object in which levels are built. It is inactive before the first one, since a run without rings would count as won.
    /// </summary>
    public required SceneObject LevelShell;

    /// <summary>Whether a level has been built in this scene.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>Whether the scene is still waiting for its first level.</summary>
    public bool IsBusy { get; internal set; } = true;

    /// <summary>Builds a campaign level. If it has no content, one is generated to suit the player.</summary>
    public IEnumerator LoadCampaign(LevelModel model)
    {
        var content = model.selector?.GetContent(model);
        if (content is { isFinished: false }) yield return content;
        var (level, wasGenerated) = content?.Result is { Model: { rings.Count: > 0 } found } result
            ? (found, result.WasGenerated)
            : (Resolver.Need<AdaptiveLevelGenerator>().Generate(_tuning, model.LevelNumber), true);
        Build(level, _tuning.lineMaterial, _tuning.slowEffectMaterial, infinite: null, dungeon: null, wasGenerated);
    }

    /// <summary>Builds the beginning of an endless run.</summary>
    /// <param name="initialRings">The most rings to begin with.</param>
    public IEnumerator LoadInfiniteAsync(IInfiniteRunSession? session, int initialRings)
    {
        if (IsLoaded || _isLoading || session is null) yield break;
        var level = new LevelRingsModel { name = "endless" };
        while (level.rings.Count < initialRings && session.NextRing() is { } ring) level.rings.Add(ring);
        Build(level, session.LineMaterial, session.SlowEffectMaterial, session, dungeon: null);
    }

    /// <summary>Builds a stage of a dungeon. Later stages are built in the same scene.</summary>
    public IEnumerator LoadDungeonStageAsync(IDungeonStageSession? session, LevelRingsModel? model)
    {
        if (session is null || model is not { rings.Count: > 0 } || _isLoading)
        {
            Log.Error("LevelLoader: Dungeon stage has no rings", this);
            if (session is { IsContinuation: true }) session.OnRunFailed(s_nothing);
            yield break;
        }
        if (IsLoaded && !session.IsContinuation) yield break;
        model.name = $"dungeon {session.StageNumber}/{session.StageCount}";
        Build(model, _tuning.lineMaterial, _tuning.slowEffectMaterial, infinite: null, session);
    }

    protected override void Wake()
    {
        SceneComponentProvider.RegisterComponent(typeof(LevelLoader), this);
        _tuning = LevelTuning.Current.generation;
        _tuning.lineMaterial ??= new RingMaterial();
        _tuning.slowEffectMaterial ??= new SlowMaterial();
        _tuning.pictureMaterial ??= new PictureMaterial();
    }

    // Not earlier, since all windows and elements of the scene must be awake.
    protected override void Start() => Run(Resolver.Need<PatchedScenesLoaderController>().Build(this));

    void Build(
        LevelRingsModel level, Material? line, Material? slow, IInfiniteRunSession? infinite, IDungeonStageSession? dungeon,
        bool wasGenerated = false)
    {
        if (level.rings.Count == 0) return;
        _isLoading = true;
        try
        {
            LevelShell.ActiveSelf = true;
            _builder ??= new LevelBuilder(LevelShell);
            _builder.Build(level, line, slow, infinite is null ? _tuning.pictureMaterial : null);
            var run = _builder.LevelManager!;
            run.SetWasGenerated(wasGenerated);
            run.SetInfiniteSession(infinite);
            run.SetDungeonSession(dungeon);
            run.ResetForLevel();
            IsLoaded = true;
        }
        finally
        {
            _isLoading = false;
        }
    }
}
