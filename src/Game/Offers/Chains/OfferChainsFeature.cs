/*
 * Ties the offer chains to the game's start and to the lobby. The manager is registered after the
 * player, and each lobby gets a controller as a step of its queue. Once the lobby is ready, the
 * manager is switched on or off before the controller is initialised, because the controller reads
 * the current manager just once, at that moment.
 */
using Spindrift.Lobby;

namespace Spindrift.Offers;

/// <summary>
/// Sets up chains of offers, each depending on what the player bought before. They are defined in <c>content/offers/chains.json</c>.
/// </summary>
sealed class OfferChainsFeature : Feature
{
    static PathAndBundleNamePair Button => OfferButtonsFactory.CreateLobbyFactory().LinkOf(nameof(OfferButton));

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => TimedOfferScenes.Chains;

    public override IEnumerable<RecordJoin> Joins => [OfferPurchases.Join];

    public override void Declare(Scenes scenes)
    {
        PopupsList.Add<OfferPopup>(Bundled.Lobby);
        Bundled.Add(Button, static () => new PlinthUIOfferButton().Dressed(Icons.Offer, "offer_button"));
        ProductIconFactory.Declare();
    }

    public override void AfterPlayer() => OfferManager.RegisterOfferManager();

    public override void AddTo(LobbyLayers lobby)
    {
        var controller = new OfferLobbyController
        {
            iconReference = new(Button), popupProvider = new() { popupVariants = [new(nameof(OfferPopup))] },
        };
        lobby.AddStep(controller, LobbyTurn.Offer);
        lobby.Start.Ready += () =>
        {
            TrySwitchMainOfferManager();
            controller.InitOfferLobbyController();
        };
    }

    /// <summary>Runs the chains unless a greedy special offer is active.</summary>
    static void TrySwitchMainOfferManager()
    {
        // Deinit clears the registration, so a later lobby without such a special offer finds
        // Current null and registers a new manager. One that is already running is kept, with its
        // timers and subscriptions.
        if (Resolver.Find<SpecialOfferManager>() is { CommonOfferManagerDisableRequired: true }) OfferManager.Current?.Deinit();
        else if (OfferManager.Current is null) OfferManager.RegisterOfferManager();
    }
}
