namespace Spindrift.Meta;

/// <summary>The colours of the kinds of cards: red for the ball, blue for its trail, green for boosts.</summary>
static class CardKinds
{
    static readonly (Color Top, Color Bottom) s_ball = (Color.Hex("#C2474E"), Color.Hex("#5B1E2D")),
        s_trail = (Color.Hex("#2785C4"), Color.Hex("#123F63")), s_boost = (Color.Hex("#1C9A78"), Color.Hex("#0C4B45"));

    internal static (Color Top, Color Bottom) Colors(CardConfig card) => card.cardSlot switch
    {
        UpgradeOfferCardSlot.BALL => s_ball,
        UpgradeOfferCardSlot.TRAIL => s_trail,
        _ => s_boost,
    };

    internal static Paint Paint(CardConfig card)
    {
        var (top, bottom) = Colors(card);
        return new Paint(top, bottom, 0.8f, bottom);
    }

    internal static string Sign(CardConfig card) => card.cardSlot switch
    {
        UpgradeOfferCardSlot.BALL => Icons.KindBall,
        UpgradeOfferCardSlot.TRAIL => Icons.KindTrail,
        _ => Icons.KindBoost,
    };
}
