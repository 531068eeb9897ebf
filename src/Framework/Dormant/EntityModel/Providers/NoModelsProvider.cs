namespace Spindrift.Dormant;

/// <summary>Has nothing to load, and lets every save and delete pass.</summary>
public sealed class NoModelsProvider : AbstractModelProvider
{
    public override List<Type> SupportedTypes => [];

    protected override void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest) => FinishLoad(null);

    protected override void ProcessSaveRequest(ModelProviderSavingRequest savingRequest) =>
        FinishSaveRequest(new([], savingRequest.requestId, ModelProvider_ModelsSavingEventArgs.SavingResult.success));

    protected override void ProcessDeleteRequest(ModelProviderDeletingRequest deletingRequest) => FinishDelete(isSuccess: true);
}
