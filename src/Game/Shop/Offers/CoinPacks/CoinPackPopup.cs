using Spindrift.Lobby;
using Spindrift.PlayerData;

namespace Spindrift.Shop;

/// <summary>Sells one of the two packs that increase the player's coin income for good.</summary>
public sealed class CoinPackPopup(StoreSpecialType type) : UIDisplayWindow
{
    public static readonly PathAndBundleNamePair StarterLink = Bundled.Link(Bundled.Lobby, "StarterPackPopup"),
        EpicLink = Bundled.Link(Bundled.Lobby, "EpicPackPopup");

    sealed class Shared
    {
        public int ShownCount;
    }

    readonly CoinPacks _packs = Resolver.Need<CoinPacks>();

    public static bool IsAnyShown => Game.Shared<Shared>().ShownCount > 0;

    bool IsEpic => type == StoreSpecialType.COIN_X3;

    public static void Show(StoreSpecialType type) =>
        S.DI<IWindowsManager>()?.ShowWindow(type == StoreSpecialType.COIN_X3 ? EpicLink : StarterLink);

    protected override SceneObject Layout()
    {
        var sale = new PurchaseButton { ProductName = IsEpic ? ShopProducts.CoinX3 : ShopProducts.CoinX2, Bought = Bought };
        var stacksLine = Fonts.Body(40, Palette.SaffronHi).Says().Shrinks(26).In(Box.Across(56)).Key("coin_pack_stacks");
        stacksLine.ActiveSelf = IsEpic && _packs.CoinX2;
        return OfferArt.Window(IsEpic ? "coin_pack_epic" : "coin_pack_starter", HideWindow,
            OfferArt.Headline(IsEpic ? OfferArt.Ember : OfferArt.Gold, Icons.Coin,
                Fonts.Display(220, Palette.White).Lifted().Says(IsEpic ? "×3" : "×2"),
                IsEpic ? "product_coinx3_text" : "product_coinx2_text"),
            new WellFace().In(Box.Across(112),
                Fonts.Number(56).Says().Shrinks(32).In(Box.Fill(left: 20, right: 20))
                    .Key("coin_pack_gems", sale.Product?.AmountOf(Currency.Gems) ?? 0)),
            stacksLine,
            new PushButton { TextSize = 76, Breathes = true }.In(Box.Of(520, 150)).With(sale));
    }

    protected override void OpenedElement() => Game.Shared<Shared>().ShownCount++;

    protected override void ClosedElement() => Game.Shared<Shared>().ShownCount--;

    void Bought(BuyResult result)
    {
        _packs.SetBought(type);
        HideWindow();
    }
}
