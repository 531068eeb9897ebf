namespace Spindrift.Framework;

/// <summary>Creates a model for each name in a section of the player's file, for models that exist only if the player has them.</summary>
public sealed class GEUserDataFileStoragePartialModelProvider(
    GEUserDataFileStorage fileStorage, Type[] modelTypes, string[] jsonKeys) : AbstractModelProvider
{
    public override List<Type> SupportedTypes => [.. modelTypes];

    protected override void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest) => fileStorage.WhenRead(() =>
        Attempt(() => FinishLoad(fileStorage.Data is { } document ? ModelsOf(document, loadingRequest.modelTypesAndFilters) : null)));

    /// <summary>Succeeds without writing anything: these models are saved with their player data.</summary>
    protected override void ProcessSaveRequest(ModelProviderSavingRequest savingRequest) => FinishSave(isSuccess: true);

    ModelsByType ModelsOf(JSONClass document, TypesAndFilters asked)
    {
        var models = new ModelsByType();
        foreach (var (type, key) in modelTypes.Zip(jsonKeys))
        {
            if (!asked.ContainsKey(type) || document[key] is not JSONClass section) continue;
            var factory = Resolver.Need<ModelFactoryProvider>().GetModelFactory(type);
            models[type] = section.getKeys.Select(name => factory.CreateModel(type, [-1, name])).OfType<GEModel>().ToList();
        }
        return models;
    }
}
