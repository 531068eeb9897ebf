using Spindrift.Lobby;

namespace Spindrift.Shop;

/// <summary>Shows the store's offers for one currency in a popup. Coins are sold only with the starter kit.</summary>
public sealed class CurrencyShopPopup(bool isForNewcomers) : PlinthUIPopup, ITrackableShopPopup, IUniversalShopPopup
{
    public const string Coins = "bc_BuyCoinsPopupShort", Golds = "bc_BuyGoldsPopup", GoldsSale = "bc_BuyGoldsPopupSale";

    readonly Label _title = Panels.Title();
    readonly SceneObject _gems = PackTiles.Gems(placement: null), _kit = PackTiles.StarterKit(placement: null);

    public void InitShopTracking(string? context)
    {
        foreach (var sale in Object.AllBelow<PurchaseButton>(inactive: true)) sale.Placement = context;
    }

    public void SetStartingShopContext(ShopContext context)
    {
        var isCoins = context == ShopContext.coins;
        _title.Text = Loc.Get(isCoins ? "store_coins" : "store_gems");
        (_gems.ActiveSelf, _kit.ActiveSelf) = (!isCoins, isCoins || isForNewcomers);
    }

    internal static void Declare()
    {
        foreach (var name in (string[])[Coins, Golds, GoldsSale])
            PopupsList.Add(name, () => new CurrencyShopPopup(isForNewcomers: name == GoldsSale), Bundled.Lobby);
    }

    protected override SceneObject Layout() => Panels.Of(new Insets(30, 44, 30, 56), spacing: 44,
        new Column { Spacing = 10 }.In(Box.Across(),
            _title.In(Box.Across(116)),
            new Row { Spacing = 36 }.In(Box.Across(68), LobbyFrame.Counter(Currency.Coins), LobbyFrame.Counter(Currency.Gems))),
        _kit,
        _gems).Closable(onCloseButton);
}
