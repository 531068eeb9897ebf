/*
 * Leads from the offer to the reward popup. The sale button reports a purchase to
 * OnPurchaseComplete, which passes it to the event as BuyGoldStatus. Celebrate listens to the
 * event's GoldenTicketBought, closes this popup and opens the one named by customPopupName.
 */
using Spindrift.Shop;

namespace Spindrift.LiveOps;

/// <summary>Sells the golden ticket, and shows the sum of all gold rewards.</summary>
public sealed class BattlePassEventBuyTicketPopup : SinglePlayerEventStartPopup
{
    public const string PopupName = "BattlePassBuyTicket", ClickEvent = "SinglePlayerEventClick";

    public string customPopupName = "BattlePass/" + BattlePassEventRewardPopup.PopupName;

    readonly PurchaseButton _sale = new() { Placement = "battle_pass", FliesGoods = false };
    readonly SceneObject _total = new Row { Spacing = 10 }.In(Box.Fit());

    public BattlePassEventBuyTicketPopup() => tutorialPopupName = BattlePassPointsInfoPopup.PopupName;

    public override void ObjectiveInit(params object?[]? objects)
    {
        base.ObjectiveInit(objects);
        // A product name that is already set marks an earlier call. Going on would add the goods
        // to the total twice and subscribe Celebrate twice.
        if (singleEvent is not BattlePassEvent pass || _sale.ProductName != "") return;

        (_sale.ProductName, _sale.IsOffered) = (pass.goldenTicketProductName, !pass.IsGoldStatus);
        // The first gold reward is left out of the sum; the ladder draws the gold cell at index 0
        // as the ticket itself.
        _ = ResourceViews.Chips().BuildProductRewardView(SimpleSinglePlayerEvent.Sum("gold", pass.GoldRewardSettings.Skip(1)), _total);
        // Fits the row into the panel: one exactly as wide as the room gets 1, a wider one
        // shrinks, and a narrow one grows to 1.3 at most.
        _total.Scale = new(Math.Min(1.3f, (Panels.Inner - 40) / Math.Max(1, _total.Box!.Size.X)));

        // A purchase that the store confirms later does not go through the button.
        pass.GoldenTicketBought += Celebrate;
        // The event can outlive the popup, and would otherwise keep it referenced and call it
        // after its destruction.
        DestroyedEvent += _ => pass.GoldenTicketBought -= Celebrate;
    }

    public void OnPurchaseComplete() => (singleEvent as BattlePassEvent)?.BuyGoldStatus();

    public override void OnInfoButtonClick()
    {
        var args = GetEventArgs();
        args.SetArg("click", "battlePass_info");
        SendGameEvent(ClickEvent, args);
        base.OnInfoButtonClick();
    }

    protected override SceneObject Layout()
    {
        _sale.Bought = _ => OnPurchaseComplete();
        return OfferArt.Window("bp_ticket", onCloseButton,
            BattlePassArt.Poster(OfferArt.Gold, new Icon(BattlePassArt.Ticket), BattlePassArt.PosterWords().Key("bp_ticket_text"),
                TimerPill(Box.At(26, 22, 264, 58)),
                new PushButton { Tones = Tones.Neutral, Icon = Icons.Info, Clicked = OnInfoButtonClick }
                    .At(Panels.Inner - 102, 20, 80, 76).Named("Info")),
            new WellFace().In(Box.Across(136), _total),
            EventArt.Line(new Icon(Icons.ChestEpic), "bp_ticket_past"),
            EventArt.Line(new Icon(Icons.Crown), "bp_ticket_perks"),
            new PushButton { TextSize = 76, Breathes = true }.In(Box.Of(520, 150)).Named("Buy").With(_sale));
    }

    void Celebrate()
    {
        // The purchase may be confirmed after the player has closed the popup; nothing is opened
        // then.
        if (IsClosed) return;
        ClosePopup(isOpenNewPopup: true);
        OpenPopupOnTop(customPopupName);
    }
}
