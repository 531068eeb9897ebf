using System.Numerics;

namespace Spindrift.Meta;

/// <summary>
/// The panel that sums up the prizes, with a tile for each kind. It appears with the first prize, and never grows: the large cards of the
/// next chest need the room below it.
/// </summary>
public sealed class ChestGroupCollected : Component
{
    public const float Width = 1000, Height = 212;

    const int InRow = 8;
    const float Left = 19, Top = 64, StepX = 122, StepY = 72;

    readonly CanvasGroup m_cg = new() { Alpha = 0, BlocksTouches = false };
    readonly Dictionary<string, ChestGroupPrizeCardMini> _cards = [];

    /// <summary>Adds a prize that is on its way, and returns the place of its tile in pixels.</summary>
    public Vector2 GetPrizePositionAndPrepare(PrizeInformation prize) => Enter(prize, delay: 0).Position;

    /// <summary>Shows that the given prizes were granted again, one tile after the other.</summary>
    public void DoubleAllRewards(IReadOnlyList<PrizeInformation> again)
    {
        for (var i = 0; i < again.Count; i++) Enter(again[i], delay: i * 0.1f);
    }

    /// <summary>The tile of a prize; null while there is none of that kind.</summary>
    public ChestGroupPrizeCardMini? CardOf(PrizeInformation prize) => _cards.GetValueOrDefault(prize.cardName);

    protected override void Wake()
    {
        Object.Add(m_cg);
        Object.Add(new WellFace { Radius = 32 }.In(Box.FromTop(Height, Width),
            Fonts.Label(32, Palette.Foam).Says("", TextAlign.Left).At(28, 12, 600, 44).Key("chests_collected")));
    }

    ChestGroupPrizeCardMini Enter(PrizeInformation prize, float delay)
    {
        if (CardOf(prize) is not { } card) return AddPrize(prize);
        card.UpdateView(prize, delay);
        return card;
    }

    ChestGroupPrizeCardMini AddPrize(PrizeInformation prize)
    {
        var (row, column) = Math.DivRem(_cards.Count, InRow);
        if (_cards.Count == 0) m_cg.Fade(visible: true, 1 / 3f);
        var card = new ChestGroupPrizeCardMini();
        Object.Add(card.At(Left + column * StepX, Top + row * StepY, ChestGroupPrizeCardMini.Width, ChestGroupPrizeCardMini.Height));
        if (_cards.Count == InRow)
            foreach (var earlier in _cards.Values) earlier.Flatten();
        if (row > 0) card.Flatten();
        _cards[prize.cardName] = card;
        card.DrawView(prize);
        return card;
    }
}
