/*
 * Answers load requests for economy models from a JSON text that the driver delivers. Each request
 * parses the whole text, then Answer picks the requested classes and ends the request through
 * FinishLoad. If parsing fails and a file driver can replace its copy, the text is read once more;
 * after that the failure is final.
 */
namespace Spindrift.Framework;

/// <summary>The source of resources, products, prices and their modifications: one file, which is only read.</summary>
public sealed class GemsJsonModelProvider(AbstractModelProviderStorageDriver storageDriver) : AbstractModelProvider
{
    public GemsJsonModelProvider(string fileName, int version) : this(new FileModelProviderStorageDriver()) =>
        Driver.init(fileName, version, shouldUpdate: true);

    public override List<Type> SupportedTypes => [.. GEModulesFactory.StartModelTypes];

    AbstractModelProviderStorageDriver Driver => storageDriver;

    protected override void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest) => Driver.Load(null, data =>
    {
        // Renew has to come before the second Load, since the file driver runs its jobs in the
        // order they are queued. The second result goes straight to Answer, so a bad packaged file
        // cannot cause a loop.
        if (Parse(data) is { } models) Answer(models);
        // The copy may be all that is damaged, and would fail every start from now on.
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
        // A requested class that the file does not supply is left out of the answer, not given an
        // empty list.
        foreach (var type in CurrentLoadingRequest!.modelTypesAndFilters.Keys)
            if (all.TryGetValue(type, out var models)) asked[type] = models;
        FinishLoad(asked);
    }
}
