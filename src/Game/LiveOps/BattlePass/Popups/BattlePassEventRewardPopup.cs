namespace Spindrift.LiveOps;

/// <summary>
/// Shows a product if opened with one. Opened with the battle pass, it shows the golden ticket and closes by itself; with a season that has
/// ended, it shows what was left over.
/// </summary>
public sealed class BattlePassEventRewardPopup : SinglePlayerEventRewardPopup
{
    public const string PopupName = "BattlePassReward";

    const float TicketTime = 2.4f;

    /// <summary>The golden ticket's product; null if something else is shown.</summary>
    public ProductModel? GoldenTicketProduct { get; private set; }

    public override void ObjectiveInit(params object?[]? objects)
    {
        if (objects is not [BattlePassEvent pass, ..])
        {
            base.ObjectiveInit(objects);
        }
        else if (objects is [_, EndedSeason])
        {
            Say("bp_left_over");
            SetUpProductView(pass.FakeTotalRewardProduct);
        }
        else
        {
            ProductModel = GoldenTicketProduct = pass.RewardAt(0, isGold: true).Product;
            ShowTicket();
        }
    }

    void Say(string key) => (Stage.Description.Key, Stage.Description.Object.ActiveSelf) = (key, true);

    void ShowTicket()
    {
        Stage.Header.Key = "bp_ticket";
        Say("bp_ticket_bought");
        Stage.Claim.Object.Parent!.ActiveSelf = false;

        var ticket = new Icon(BattlePassArt.Ticket).In(Box.Of(520, 520));
        Stage.Container.Add(ticket);
        ticket.Count(0, 1, 0.7f, share => (ticket.Scale, ticket.Angle) = (new(share), 8 - 200 * (1 - share))).Ease(Ease.BackOut).Unscaled();
        Run(CloseSoon());

        IEnumerator CloseSoon()
        {
            yield return Wait.RealSeconds(TicketTime);
            ClosePopup();
        }
    }
}
