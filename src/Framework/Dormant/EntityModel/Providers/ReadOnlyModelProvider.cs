/*
 * Inherits loading unchanged. Saves and deletions are answered at once without reaching the
 * storage, and count as successful only if the request has no models, since then nothing was
 * refused.
 */
namespace Spindrift.Dormant;

/// <summary>Loads models, but refuses to save or delete any.</summary>
public sealed class ReadOnlyModelProvider(
    AbstractModelProviderStorageDriver storageDriver, AbstractModelProviderStrategyWrapper strategyWrapper)
    : BaseModelProvider(storageDriver, strategyWrapper)
{
    protected override void ProcessSaveRequest(ModelProviderSavingRequest savingRequest) => FinishSave(savingRequest.models.IsEmpty);

    protected override void ProcessDeleteRequest(ModelProviderDeletingRequest deletingRequest) =>
        FinishDelete(deletingRequest.models.IsEmpty);
}
