namespace Spindrift.Framework;

/// <summary>Provides resources, products, prices and their modifications from a single read-only file.</summary>
public sealed class GemsJsonModelProvider(AbstractModelProviderStorageDriver storageDriver) : AbstractModelProvider
{
    public GemsJsonModelProvider(string fileName, int version) : this(new FileModelProviderStorageDriver()) =>
        Driver.init(fileName, version, shouldUpdate: true);

    public override List<Type> SupportedTypes => [.. GEModulesFactory.StartModelTypes];

    AbstractModelProviderStorageDriver Driver => storageDriver;

    protected override void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest) => Driver.Load(null, data =>
    {
        if (Parse(data) is { } models) Answer(models);
        // If only the copy is damaged, replace it: otherwise every following start would fail.
        else if (Driver is FileModelProviderStorageDriver file && file.Renew()) Driver.Load(null, fresh => Answer(Parse(fresh)));
        else Answer(null);
    });

    static ModelsByType? Parse(object? data)
    {
        try
        {
            return data is string text && StrictJson.ReadObject(text) is { } document ? EconomyFile.Read(document) : null;
        }
        catch (FormatException e)
        {
            DebugConsole.Log(e.Message, LogLevel.Warning);
            return null;
        }
    }

    void Answer(ModelsByType? all)
    {
        if (all is null)
        {
            DebugConsole.Log("GemsJsonModelProvider: failed to load/parse gems.json", LogLevel.Error);
            FileFaults.TellInstalled(DBFileNames.GemsJson, "the game cannot start");
            FinishLoad(null);
            return;
        }
        var asked = new ModelsByType();
        foreach (var type in CurrentLoadingRequest!.modelTypesAndFilters.Keys)
            if (all.TryGetValue(type, out var models)) asked[type] = models;
        FinishLoad(asked);
    }
}
