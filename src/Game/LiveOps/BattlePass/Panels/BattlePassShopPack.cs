/*
 * Blueprint builds the tile and attaches the component that handles its button. The event arrives
 * later through Inject, and from then on a tap opens the ticket popup.
 */
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>A shop tile that opens the offer of the golden ticket.</summary>
public sealed class BattlePassShopPack : Component, IInjectableOf<BaseSinglePlayerEvent>
{
    BattlePassEvent? battlePass;

    internal static PathAndBundleNamePair Link => Bundled.Link(BattlePassFeature.BundleName, "BattlePassShopPack");

    /// <summary>
    /// An event of another kind leaves the field null, and a tap then does nothing, just as before
    /// the first call.
    /// </summary>
    public void Inject(BaseSinglePlayerEvent value) => battlePass = value as BattlePassEvent;

    public void OnCLick() => battlePass?.OpenEventPopup(battlePass.BuyTicketPopupName, null);

    internal static SceneObject Blueprint()
    {
        var pack = new BattlePassShopPack();
        return new TileFace { Paint = OfferArt.Gold, IsSideways = true }.In(Box.Of(900, 220),
            OfferArt.Rays(0.14f, 0.5f), new Icon(BattlePassArt.Ticket).At(36, 20, 180, 180),
            Fonts.Display(56, Palette.White).Lifted().Says(align: TextAlign.Left).Shrinks(30).At(240, 60, 350, 100).Key("bp_ticket"),
            new PushButton { Clicked = pack.OnCLick }.At(610, 52, 260, 110).Key("more_info")).With(pack);
    }
}
