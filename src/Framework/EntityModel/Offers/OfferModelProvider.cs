namespace Spindrift.Framework;

/// <summary>The source of the offers, of which there are none yet. What the player's file says of offers stays in it.</summary>
public sealed class OfferModelProvider : AbstractModelProvider
{
    public override List<System.Type> SupportedTypes => [typeof(OfferModel)];

    protected override void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest) =>
        FinishLoad(new() { [typeof(OfferModel)] = new List<OfferModel>() });

    protected override void ProcessSaveRequest(ModelProviderSavingRequest savingRequest) => FinishSave(isSuccess: true);

    protected override void ProcessDeleteRequest(ModelProviderDeletingRequest deletingRequest) =>
        FinishDelete(deletingRequest.models.IsEmpty);
}
