/*
 * Builds gallery scenes that show the ad offers without playing up to them. Some start from
 * AfterBreak, which records an interstitial in the profile, builds a lobby and then runs an action
 * in it. The others set a ticket balance first, then show buttons or a scene of another feature.
 * They change the player's profile and currencies, so whatever a scene sets must come before the
 * code that reads it.
 */
using Spindrift.Ads;
using Spindrift.Lobby;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>Gallery scenes: the lobby of a player who has seen an interstitial, its popups, and buttons that take tickets.</summary>
static class AdOfferScenes
{
    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("ad-icons", static () => AfterBreak(PlaceIcons)),
        ("no-ads", static () => AfterBreak(static () => Popups.Open<NoAdsPopup>())),
        ("ad-watch", static () => AfterBreak(static () => Popups.Open<ADWatchPopup>())),
        ("ad-watch-vip", static () => AfterBreak(static () =>
        {
            // The token is processed before the popup opens, because ADWatchPopup reads
            // AdLook.IsVip once, in its layout.
            Resolver.Need<IGlobalVariables>().AddCurrency(Shop.PrivilegeProducts.MonthlyToken, 1, save: false);
            Resolver.Need<Shop.PrivilegesManager>().ProcessPendingMonthly();
            Popups.Open<ADWatchPopup>();
        })),
        ("skip-offer", static () => AfterBreak(OfferTickets)),
        ("skip-buttons", Buttons),
        ("skip-revive", static () => WithTickets("revive")),
        ("skip-cards", static () => WithTickets("card-offer")),
        ("skip-bonus", static () => WithTickets("tutorial-bonus")),
    ];

    internal static SceneObject AfterBreak(Action open)
    {
        // Added before the lobby is built, since the offers look for such records in the profile.
        AdAudience.Profile.AdvertisementModels.Add(AdAudience.NewRecord(AdPlacements.ShortBreak, AdAudience.Session));
        return LobbyContext.Build().With(GalleryStage.Does(open, after: 0.1f));
    }

    /// <summary>Places the icons, since the lobby's queue does not run in the gallery.</summary>
    internal static void PlaceIcons()
    {
        // This step checks its own condition and may add nothing. The next adds its icon
        // unchecked, and the icon hides itself if its ad is unavailable.
        Find.First<NoAdsLobbyScenarioItem>()!.Execute();
        Find.First<AdLobbyScenarioItem>()!.Execute();
    }

    /// <summary>A scene of another feature, for a player with tickets.</summary>
    static SceneObject WithTickets(string scene)
    {
        Resolver.Need<IGlobalVariables>().SetCurrency(RemoveAdsHandler.Tickets, 12);
        // Only the scene found is built. First throws if no feature lists the name.
        return Features.All.SelectMany(static feature => feature.Gallery).First(shown => shown.Name == scene).Build();
    }

    static void OfferTickets()
    {
        var offer = Resolver.Need<RemoveAdsOpenPopupAfterRewarded>();
        offer.OnNext(AdvertisementEvents.Rewarded.Closed, new());
        offer.Open(static () => { });
    }

    /// <summary>Rewarded buttons. The last one does not accept tickets.</summary>
    static SceneObject Buttons()
    {
        Resolver.Need<IGlobalVariables>().SetCurrency(RemoveAdsHandler.Tickets, 2);
        // The first three are in the ticket list of AdOffersFeature; StoreGems is not.
        string[] places = [AdPlacements.Revive, AdPlacements.RefreshCards, AdPlacements.DoubleChests, AdPlacements.StoreGems];
        return GalleryStage.Showing([AdsFeature.Managers(), .. places.Select(Button)]);

        static SceneObject Button(string place, int row)
        {
            var button = new PushButton(place) { TextSize = 52 };
            var ad = new RewardedButton(button, place, () => button.Object.PopIn());
            // Rows 0 to 3 get 480, 720, 960 and 1200.
            return button.At(220, 480 + 240 * row, 640, 150).With(GalleryStage.Does(() => ad.Offer(true), after: 0.1f));
        }
    }
}
