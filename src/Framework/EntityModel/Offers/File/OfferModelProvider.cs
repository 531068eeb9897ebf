namespace Spindrift.Framework;

/// <summary>
/// The source of the offers. It never fails a load, which would fail the whole start: without a readable file there are no offers,
/// and what the player's file says of them stays in it.
/// </summary>
public sealed class OfferModelProvider : AbstractModelProvider
{
    public override List<Type> SupportedTypes => [typeof(OfferModel)];

    protected override void ProcessLoadRequest(ModelProviderLoadingRequest loadingRequest)
    {
        if (loadingRequest.modelTypesAndFilters.Keys.FirstOrDefault(static type => type != typeof(OfferModel)) is { } other)
        {
            DebugConsole.LogConsoleOnly(
                $"OfferModelProvider only support OfferModel loading, attempted type: {other.Name}", LogLevel.Error);
            FinishLoad(null);
        }
        else if (DatabaseVersions.Instance is not { OffersVersion: > 0 }) Answer([]);
        else OfferModelVersionUtility.ReadFromSandBox(OnRead);
    }

    protected override void ProcessSaveRequest(ModelProviderSavingRequest savingRequest) => FinishSave(isSuccess: true);

    static OfferModel[]? Parse(string? text)
    {
        if (!string.IsNullOrEmpty(text) && OfferModelVersionUtility.FromJson(text) is { } offers) return offers;
        OfferModelVersionUtility.LogError(text switch
        {
            null => "Failed to read from offers.json",
            "" => "Loaded offers.json is empy",
            _ => "Failed to parse offers",
        });
        return null;
    }

    /// <summary>The copy may be all that is damaged, and would cost the offers until the next version.</summary>
    void OnRead(string? text)
    {
        if (Parse(text) is { } offers) Answer(offers);
        else OfferModelVersionUtility.CopyToSandBox(_ =>
            OfferModelVersionUtility.ReadFromSandBox(fresh => Answer((fresh == text ? null : Parse(fresh)) ?? WithoutOffers())));
    }

    static OfferModel[] WithoutOffers()
    {
        FileFaults.TellInstalled(DBFileNames.OffersJson, "there are no offers");
        return [];
    }

    void Answer(OfferModel[] offers) => FinishLoad(new() { [typeof(OfferModel)] = new List<OfferModel>(offers) });
}
