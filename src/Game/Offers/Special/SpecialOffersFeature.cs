namespace Spindrift.Offers;

/// <summary>The offers that the studio describes in a document.</summary>
sealed class SpecialOffersFeature : Feature
{
    /// <summary>Of the packaged "special_offers".</summary>
    const int Version = 1;

    public override void Declare(Scenes scenes) =>
        ServerJsonParametersSettingsCollection.Instance.Add(ServerParameterTypes.SpecialOffers, Version);

    public override void AfterPlayer() => Services.Add(new SpecialOfferManager());
}
