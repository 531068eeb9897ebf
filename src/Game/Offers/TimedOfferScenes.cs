/*
 * Builds gallery scenes as pairs of a name and a factory, so nothing is made until a factory runs.
 * Each factory goes through InLobby, which builds the lobby and opens the popup after a delay of
 * 0.3. Chain offers pass through Due and are shown by OfferManager, while special offers come from
 * Packaged or Invented and are handed to their popup by Show.
 */
using Spindrift.Lobby;
using Spindrift.Shop;

namespace Spindrift.Offers;

/// <summary>Gallery scenes: every popup of the timed offers over the lobby. Popups that no packaged offer uses get a made-up one.</summary>
static class TimedOfferScenes
{
    internal static IEnumerable<(string, Func<SceneObject>)> Chains =>
    [
        ("offer", static () => InLobby(static () => ShowChain("lantern_sale"))),
        ("offer-hoard", static () => InLobby(static () => ShowChain("harbour_hoard"))),
        ("offer-pocket", static () => InLobby(static () => ShowChain("pocket_luck"))),
        ("offer-buttons", static () => InLobby(ShowButtons)),
    ];

    internal static IEnumerable<(string, Func<SceneObject>)> Special =>
    [
        ("special-three", static () => InLobby(static () => Show(Packaged("spring_tide")))),
        ("special-oneshot", static () => InLobby(static () => Show(Packaged("lucky_catch")))),
        ("special-picture", static () => InLobby(static () =>
        {
            // Show opens the popup that popupName names, so replacing the name displays this
            // packaged offer in the picture window instead of its own.
            var offer = Packaged("spring_tide");
            offer.popupName = SpecialOffersFeature.PicturePopup;
            offer.userData.MarkProductAsBought(1);
            Show(offer);
        })),
        ("special-one", static () => InLobby(static () => Show(Invented(nameof(GenericSpecialOfferPopup))))),
        ("special-bonus", static () => InLobby(static () => Show(Invented(nameof(BonusPackSpecialOfferPopup))))),
    ];

    static SceneObject InLobby(Action open) => LobbyContext.Build().With(GalleryStage.Does(open, after: 0.3f));

    static OfferModel Due(string name)
    {
        var offer = OfferManager.Current!.GetOffer(name)!;
        // Applies the offer's own modification for becoming valid at the present Unix time, so
        // callers receive it with that already in the player's data. An unknown name fails here,
        // at offer.Data.
        Resolver.Need<AbstractGEManager>().getUserDataManager()
            .applayUDModification(offer.Data.CreateOnBecameNextValidModification(TimeUtils.GetUnixTimeStamp()));
        return offer;
    }

    static void ShowChain(string name) => OfferManager.Current!.ShowOfferPopup(Due(name), nameof(OfferPopup), null, null, null);

    internal static void ShowButtons()
    {
        var offer = Due("lantern_sale");
        OfferManager.Current!.OnOfferBecameActive(offer, TimeUtils.GetUnixTimeStamp());
        Find.First<OfferLobbyController>()!.CreateButton(offer);
        if (Find.First<GenericSpecialOfferStartScenario>() is not { } start) return;
        // Called for its effect alone: it sets the offer's required level to 0 before the scenario
        // checks its condition.
        Packaged("spring_tide");
        // Begin runs at once and again whenever prices change, since CheckCondition may not hold
        // yet on the first call.
        Resolver.Need<BillingManager>().PricesChanged += Begin;
        Begin();

        void Begin()
        {
            // The handler stays subscribed to the billing manager, so a price change can arrive
            // after the scenario is destroyed; it then does nothing.
            if (!start.IsDestroyed && start.CheckCondition()) start.Execute();
        }
    }

    static SpecialOfferModel Packaged(string name)
    {
        var offer = Resolver.Need<SpecialOfferManager>().GetSpecialOffer(name)!;
        offer.requiredLevel = 0;
        return offer;
    }

    /// <summary>
    /// The duration of 4328 seconds is 1 hour, 12 minutes and 8 seconds, while the end date lies a
    /// full day ahead.
    /// </summary>
    static SpecialOfferModel Invented(string popupName) => new()
    {
        name = "invented", popupName = popupName, title = "offer_tide", type = OfferType.OneProduct, discount = 50,
        durationSeconds = 4328, endDateTime = DateTimeProvider.Now.AddDays(1), productNames = [new("offer_tide_2", "offer_tide_2_full")],
        customSettings = new(new JSONClass { ["bonusProduct"] = "offer_tide_bonus" }),
    };

    /// <summary>
    /// The named popup must implement ISpecialOfferPopup, or the cast throws.
    /// </summary>
    static void Show(SpecialOfferModel offer) =>
        Resolver.Need<IPopupManager>().OpenPopup(offer.popupName, popup => ((ISpecialOfferPopup)popup).Setup(offer));
}
