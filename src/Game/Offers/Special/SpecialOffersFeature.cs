using Spindrift.Lobby;

namespace Spindrift.Offers;

/// <summary>Sets up the offers that the studio defines in a document, and the popups that they can use.</summary>
sealed class SpecialOffersFeature : Feature
{
    /// <summary>The popup for several products, with a picture that is completed by buying them.</summary>
    internal const string PicturePopup = "SpecialOfferPicturePopup";

    /// <summary>Version of the packaged "special_offers" document.</summary>
    const int Version = 2;

    static PathAndBundleNamePair Button => Bundled.Link(Bundled.Lobby, "SpecialOfferButton");

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => TimedOfferScenes.Special;

    public override IEnumerable<RecordJoin> Joins => SpecialOfferJoin.All;

    public override void Declare(Scenes scenes)
    {
        ServerJsonParametersSettingsCollection.Instance.Add(ServerParameterTypes.SpecialOffers, Version);
        PopupsList.Add<GenericSpecialOfferPopup>(Bundled.Lobby);
        PopupsList.Add<BonusPackSpecialOfferPopup>(Bundled.Lobby);
        PopupsList.Add<OneShotSpecialOfferPopup>(Bundled.Lobby);
        PopupsList.Add<SpecialOfferPopupPlinthUI>(Bundled.Lobby);
        PopupsList.Add(PicturePopup, static () => new SpecialOfferPopupPlinthUI
        {
            offerImage = new SpecialOfferImagePlinthUI(Icons.Crown), closePopupIfEverythingBought = false,
        }, Bundled.Lobby);
        Bundled.Add(Button, static () => new BaseLobbyIcon().Dressed(Icons.ChestEpic, "offer_button_special"));
    }

    public override void AfterPlayer() => Services.Add(new SpecialOfferManager());

    public override void AddTo(LobbyLayers lobby)
    {
        lobby.AddStep(new GenericSpecialOfferScenarioItem { OfferIconRef = new(Button) }, LobbyTurn.Offer);
        // Not one of the start's items, since only one of those runs. This one takes no time and must not replace another.
        var start = new GenericSpecialOfferStartScenario { OfferIconRef = new(Button), activateByIcon = true };
        lobby.Flow.Add(start);
        lobby.Start.Ready += () =>
        {
            if (start.CheckCondition()) start.Execute();
        };
    }
}
