/*
 * Joins a storage driver and a format wrapper into a working provider. A load goes from the driver
 * to the wrapper; a save or deletion goes the other way, with the wrapper preparing the data that
 * the driver then stores.
 */
namespace Spindrift.Framework;

/// <summary>A source with two parts: a driver that knows where the data is stored, and a wrapper that knows its format.</summary>
public class BaseModelProvider(AbstractModelProviderStorageDriver storageDriver, AbstractModelProviderStrategyWrapper strategyWrapper)
    : AbstractModelProvider
{
    public override List<Type> SupportedTypes => [.. strategyWrapper.ModelTypes];

    public override AbstractModelProviderStrategy? GetStrategyForType(Type type) => strategyWrapper.GetStrategyForType(type);

    /// <summary>
    /// The driver may answer after ProccessRequest has returned, so the callback has its own
    /// Attempt to turn an exception into a failed load.
    /// </summary>
    protected override void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest) =>
        storageDriver.Load(loadingRequest.modelTypesAndFilters, data => Attempt(() =>
        {
            if (data is null) FinishLoad(null);
            else strategyWrapper.Load(loadingRequest.modelTypesAndFilters, data, FinishLoad);
        }));

    protected override void ProcessSaveRequest(ModelProviderSavingRequest savingRequest) =>
        strategyWrapper.Prepare(savingRequest.models, prepared => Store(prepared, FinishSave));

    protected override void ProcessDeleteRequest(ModelProviderDeletingRequest deletingRequest) =>
        strategyWrapper.PrepareDeletion(deletingRequest.models, prepared => Store(prepared, FinishDelete));

    /// <summary>
    /// Shared by saving and deleting, as a deletion too is stored by writing prepared data. Null
    /// from the wrapper fails the request without touching the storage.
    /// </summary>
    void Store(object? prepared, Action<bool> finish) => Attempt(() =>
    {
        if (prepared is null) finish(false);
        else storageDriver.Save(prepared, finish);
    });
}
