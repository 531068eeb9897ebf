using Spindrift.Lobby;
using Spindrift.Offers;
using Spindrift.PlayerData;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>Sells skip tickets: the packs of an offer, or those of the store.</summary>
public sealed class RemoveAdsPopup : PlinthUIPopup, ISpecialOfferPopup
{
    const string Placement = "remove_ads";

    readonly SceneObject _packs = new Column { Padding = new Insets(0, 16, 0, 0) }.In(Box.Across());
    readonly SceneObject _stock = new Row { Spacing = 24 }.In(Box.Across(76), LobbyFrame.Counter(RemoveAdsHandler.Tickets));
    IReadOnlyList<string> _products = ShopProducts.SkipTicketPacks;

    public void Setup(SpecialOfferModel offer)
    {
        if (offer.productNames.Count > 0) _products = [.. offer.productNames.Select(static pair => pair.Product)];
        offer.userData.SetLastOpenTime();
    }

    /// <summary>Shows tickets that the player has just been given.</summary>
    public void ShowGift(int count)
    {
        var line = Fonts.Number(44, Palette.SaffronHi).Lifted().Says().In(Box.Fit()).Key("skip_tickets_gift", count);
        _stock.Add(line);
        line.PopIn(delay: 0.35f);
    }

    protected override SceneObject Layout() => OfferArt.Window("product_skip_tickets", onCloseButton,
        new Column { Padding = new Insets(30, 0, 30, 0) }.In(Box.Across(),
            Fonts.BodyLight(42).Tells(align: TextAlign.Centre).In(Box.Across()).Key("skip_tickets_text")),
        _stock,
        _packs);

    protected override void Start()
    {
        var shelf = PackTiles.Shelf(_products, Placement, best: _products.Count - 1);
        foreach (var sale in shelf.AllBelow<PurchaseButton>(inactive: true)) sale.Bought = _ => OnBought();
        _packs.Add(shelf);
    }

    /// <summary>Called after a purchase, possibly when the popup has already closed.</summary>
    void OnBought()
    {
        if (IsOn) Run(CloseSoon());
    }

    /// <summary>Closes the popup once the tickets have flown to the counter.</summary>
    IEnumerator CloseSoon()
    {
        yield return Wait.RealSeconds(1.6f);
        onCloseButton();
    }
}
