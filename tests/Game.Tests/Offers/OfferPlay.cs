/*
 * Plays the offers of a running game as a player would: time passes, the lobby is entered anew, a
 * popup is awaited, bought from and closed. The helpers keep no state; each call looks up the
 * current game's managers and top popup, so a TestShop has to be open first. A usual path is
 * ReachLevel, Visit, Await, Pay and Close, while Special builds an offer from a few members and
 * Show opens its popup without a visit.
 */
using Spindrift.Level;
using Spindrift.Lobby;
using Spindrift.Offers;
using Spindrift.Shop;

namespace Spindrift.Tests;

/// <summary>What the tests of timed offers do in a <see cref="TestShop"/>.</summary>
static class OfferPlay
{
    public const int Hour = 3600, OneDay = 24 * Hour;

    public static OfferManager Chains => OfferManager.Current!;

    public static SpecialOfferManager Specials => Resolver.Need<SpecialOfferManager>();

    /// <summary>
    /// A popup that Uninvited recognises counts as none, so a test can compare with null even while
    /// such a one is open.
    /// </summary>
    public static Popup? Top => PopupManager.Instance!.ActivePopup is var top && !Uninvited.Is(top) ? top : null;

    public static int Now => TimeUtils.GetUnixTimeStamp();

    /// <summary>The offers that are not inactive, as "name state".</summary>
    public static string Open => string.Join(", ", Resolver.Need<AbstractGEManager>().getModelManager().All<OfferModel>()
        .Where(static offer => !offer.Data.IsInactive(Now)).Select(static offer => $"{offer.Name} {Chains.GetOfferState(offer)}"));

    public static BaseLobbyIcon? IconOf(string name) =>
        Resolver.Need<LobbyIconContainerManager>().GetIcon(name) is { Object.Active: true } icon ? icon : null;

    public static void ReachLevel(int level)
    {
        while (Ads.AdAudience.Levels.GetUserLevel() < level) AdsGame.WinLevel();
    }

    public static void Wind(this TestShop shop, int seconds)
    {
        AdsGame.Wind(seconds);
        shop.Play(1.1f);
    }

    /// <summary>Returns to the lobby, which opens the offer that is due. What else would stand before it is closed.</summary>
    public static void Visit(this TestShop shop, string result = "WinScenario.win")
    {
        Uninvited.Welcome();
        shop.Return(result);
        // Closing is repeated in each frame for two seconds, so that a popup that opens late is
        // caught as well.
        for (var end = Time.UnscaledNow + 2; Time.UnscaledNow < end; shop.Step()) Uninvited.Close();
    }

    /// <summary>Builds the lobby anew, as after a run with that result.</summary>
    public static void Return(this TestShop shop, string result = "WinScenario.win")
    {
        var args = new GameEventsArgs();
        // The result is put in place before the scene loads, because the lobby's start runs during
        // the waits below.
        args.SetArg("eventId", result);
        ((LobbyToInGamePasser)Resolver.Need<ILobbyToInGamePasser>()).LastInGameResultEventArgs = args;
        var scenes = Resolver.Need<SceneLoaderManager>();
        Assert.True(scenes.LoadScene(LobbyContext.Name));
        shop.Until(() => !scenes.sceneLoading);
        // The scenario may not exist yet. Null does not match the pattern, so this waits both for
        // its creation and for its end.
        shop.Until(static () => Find.First<BaseLobbyStartScenario>() is { IsCompleted: true });
        shop.Play(1);
    }

    public static T Await<T>(this TestShop shop) where T : Popup
    {
        shop.Until(static () => Uninvited.GiveWayTo<T>(static () => Top is T));
        shop.Play(0.5f);
        return (T)Top!;
    }

    public static void Close(this TestShop shop)
    {
        Top!.onCloseButton();
        shop.Play(0.6f);
    }

    public static PurchaseButton Order(string product)
    {
        // Single fails the test when no active button, or more than one, sells the product.
        var sale = Top!.Object.AllBelow<PurchaseButton>(inactive: false).Single(sale => sale.ProductName == product);
        sale.Object.Get<PushButton>()!.Click();
        return sale;
    }

    public static void Pay(this TestShop shop, string product)
    {
        // The button is kept, because the top popup may have changed by the time its purchase
        // ends.
        var sale = Order(product);
        shop.Press("Paid");
        shop.Until(() => !sale.IsBuying);
        shop.Play(0.6f);
    }

    public static OfferPopup ShowChain(this TestShop shop, string name)
    {
        Chains.ShowOfferPopup(Chains.GetOffer(name)!, nameof(OfferPopup), null, null, null);
        return shop.Await<OfferPopup>();
    }

    public static void Show(this TestShop shop, SpecialOfferModel offer)
    {
        Resolver.Need<IPopupManager>().OpenPopup(offer.popupName, popup => ((ISpecialOfferPopup)popup).Setup(offer));
        shop.Await<SpecialOfferPopup>();
    }

    /// <summary>
    /// A showing lasts 3600 seconds unless the members say otherwise, so winding by Hour brings it
    /// to its end.
    /// </summary>
    public static JSONNode Document(string members) =>
        StrictJson.Read($$"""{ "any": { "endDateTime": "2037-01-01 00:00:00", "durationSeconds": 3600, {{members}} } }""")!;

    /// <summary>Adds an offer as the document would, from its members.</summary>
    public static SpecialOfferModel Special(string members)
    {
        var offer = SpecialOfferLoader.offerModelsFromJSON(Document(members)).Single();
        Specials.AddSpecialOffer(offer, saveInPrefs: false);
        return offer;
    }
}
