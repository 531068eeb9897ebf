namespace Spindrift.Dormant;

/// <summary>A provider without models: it loads nothing, and every save or deletion succeeds.</summary>
public sealed class NoModelsProvider : AbstractModelProvider
{
    public override List<Type> SupportedTypes => [];

    protected override void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest) => FinishLoad(null);

    protected override void ProcessSaveRequest(ModelProviderSavingRequest savingRequest) =>
        FinishSaveRequest(new([], savingRequest.requestId, ModelProvider_ModelsSavingEventArgs.SavingResult.success));

    protected override void ProcessDeleteRequest(ModelProviderDeletingRequest deletingRequest) => FinishDelete(isSuccess: true);
}
