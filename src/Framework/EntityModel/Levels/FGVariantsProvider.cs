namespace Spindrift.Framework;

/// <summary>
/// Chooses the rings for each level of the campaign: those made for the player's focus group, the level's own, another level's, or
/// generated ones. The rules are in the <see cref="LevelModelsCollection"/>.
/// </summary>
public sealed class FGVariantsProvider : IInGameVariantProvider
{
    readonly AbstractGEManager _entities;
    readonly IFocusGroupProvider? _focusGroups;
    readonly AdaptiveLevelGenerator _generator;
    readonly LevelModelsCollection _collection = LevelModelsCollection.Instance!;

    /// <summary>Registers itself as the selector of every level.</summary>
    /// <param name="provider">Null if every player is in the default group.</param>
    public FGVariantsProvider(AbstractGEManager geManager, IFocusGroupProvider? provider, AdaptiveLevelGenerator generator)
    {
        (_entities, _focusGroups, _generator) = (geManager, provider, generator);
        foreach (var level in geManager.getModelManager().All<LevelModel>()) level.selector = this;
    }

    string Group => _focusGroups?.FocusGroupId ?? LevelModelsCollection.DefaultFocusGroup;

    public InGameDescription? Description(IInGameModel model) => model is LevelModel level ? FindOverride(level)?.desc ?? level.desc : null;

    public LevelRingsModel? GetHandMade(LevelModel model) => HandMade(model)?.Content.Asset as LevelRingsModel;

    /// <summary>Loads the level's rings. For a generated level the task is already finished.</summary>
    public CoroutineTask<LevelContentResult> GetContent(LevelModel model)
    {
        if (HandMade(model) is { } made) return Loaded(made.Source, made.Content);
        if (_collection.adaptiveGenerationConfig is { } config)
            return AtOnce(new(_generator.Generate(config, model.levelNumber), WasGenerated: true, model.levelNumber));
        DebugConsole.Log($"FGVariantsProvider: no fallback level found for {model.levelNumber}");
        return AtOnce(new(null, WasGenerated: false, model.levelNumber));
    }

    static CoroutineTask<LevelContentResult> AtOnce(LevelContentResult result) => CoroutineTask<LevelContentResult>.FromResult(result);

    static CoroutineTask<LevelContentResult> Loaded(LevelModel source, AssetReference content)
    {
        return new(Load);

        IEnumerator Load()
        {
            yield return content.LoadAssetAsyncCoroutine();
            var rings = content.IsLoaded ? content.Asset as LevelRingsModel : null;
            yield return new LevelContentResult(rings, WasGenerated: false, source.realLevelNumber);
        }
    }

    /// <summary>The level whose rings are used, and where they are. Null if they are generated.</summary>
    (LevelModel Source, AssetReference Content)? HandMade(LevelModel model)
    {
        if (FindOverride(model) is { desc.rings: > 0 }) return Real(model);
        if (_collection.GetFgRule(Group) is { cycle: false } rule)
        {
            var isListed = LevelModelsCollection.ParseLevelNumbersList(rule.cycleLevels)?.Contains(model.levelNumber) == true;
            if (isListed && model.desc.rings > 0) return (model, DefaultReference(model));
            if (_collection.adaptiveGenerationConfig != null) return null;
        }
        else if (model.HasRealAssetForCurrentVariant)
        {
            return Real(model);
        }

        // A group unknown to this build still gets a level: a generated one.
        var number = _collection.ResolveFallbackLevelNumber(model.levelNumber, Group);
        return (_entities.getLevelManager() as SimpleLevelManager)?.GetLevelByNumber(number) is { } other ? Real(other) : null;
    }

    (LevelModel, AssetReference) Real(LevelModel level) =>
        (level, FindOverride(level) is { } own ? own.inGameReference ??= Reference(level, own.fg) : DefaultReference(level));

    AssetReference DefaultReference(LevelModel level) => level.inGameReference ??= Reference(level, null);

    AssetReference Reference(LevelModel level, string? group) =>
        new(_collection.AddressOf(level.realLevelNumber, group)) { TypeHint = typeof(LevelRingsModel) };

    LevelModel.LevelByFg? FindOverride(LevelModel level) => level.fgs.Find(other => other.fg == Group);
}
