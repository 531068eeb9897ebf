namespace Spindrift.Dormant;

/// <summary>Does not save certain classes: it removes them from the map that the caller passed.</summary>
public sealed class SaveFiltratingModelProvider(
    AbstractModelProviderStorageDriver storageDriver, AbstractModelProviderStrategyWrapper strategyWrapper,
    IReadOnlyList<Type> notSavingTypes) : BaseModelProvider(storageDriver, strategyWrapper)
{
    protected override void ProcessSaveRequest(ModelProviderSavingRequest savingRequest)
    {
        foreach (var type in notSavingTypes) savingRequest.models.Remove(type);
        base.ProcessSaveRequest(savingRequest);
    }
}
