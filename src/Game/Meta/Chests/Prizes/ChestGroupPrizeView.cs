using System.Numerics;

namespace Spindrift.Meta;

/// <summary>
/// Shows the prizes of a chest as large cards: they jump out one by one, turn over, stay for a while around the centre of this box, and fly
/// off. This is only the animation; the prizes must already be granted. It also runs while the game is paused.
/// </summary>
public sealed class ChestGroupPrizeView : Component
{
    const float FirstAfter = 0.25f, Between = 0.3f, Stands = 2, SmallScale = 0.72f;
    const int InRow = 3;

    /// <summary>For chests outside of the chest window: the cards fade in place, above a dark cover that a tap ends early.</summary>
    public bool m_isStorePrize;

    readonly List<ChestGroupPrizeCard> m_prizeCards = [];
    readonly Stack<ChestGroupPrizeCard> _idle = [];
    readonly CanvasGroup _cover = new() { Alpha = 0, BlocksTouches = false };

    /// <summary>The number of the current chest. Cards of earlier chests fly off at once.</summary>
    int _deal;

    public bool IsShowing => _idle.Count < m_prizeCards.Count;

    /// <summary>Seconds until the last card flies off.</summary>
    public static float Duration(int prizes) => Delay(prizes - 1) + ChestGroupPrizeCard.FlipTime + Stands;

    /// <param name="from">The place of the chest in pixels.</param>
    public void ShowView(IReadOnlyList<PrizeInformation> prizes, Vector2 from)
    {
        Hurry();
        for (var i = 0; i < prizes.Count; i++) Run(ShowCardAnimation(prizes[i], i, prizes.Count, from));
        if (m_isStorePrize) Run(Cover());
    }

    /// <summary>Makes all cards fly off without waiting, including those that are still to come.</summary>
    public void Hurry() => _deal++;

    public void ResetWindow()
    {
        StopRoutines();
        _idle.Clear();
        foreach (var card in m_prizeCards)
        {
            card.HideCard();
            _idle.Push(card);
        }
        (_cover.Alpha, _cover.BlocksTouches) = (0, false);
    }

    protected override void Wake()
    {
        if (m_isStorePrize) Object.Add(new DimFace().In(Box.Fill()).With(_cover).With(new Button(Hurry)));
    }

    protected override void Disable() => ResetWindow();

    static float Delay(int index) => (index + 1) * Between + FirstAfter;

    /// <summary>Up to three cards form a fan. More cards are smaller and form two rows.</summary>
    static (Vector2 Place, float Scale, float Tilt) Slot(int index, int count)
    {
        var upper = count <= InRow ? count : (count + 1) / 2;
        var (column, columns) = index < upper ? (index, upper) : (index - upper, count - upper);
        var side = column - (columns - 1) / 2f;
        return count <= InRow
            ? (new Vector2(side * 336, 0), 1, -4 * side)
            : (new Vector2(side * 250, index < upper ? 150 : -150), SmallScale, -2 * side);
    }

    IEnumerator ShowCardAnimation(PrizeInformation prize, int index, int count, Vector2 from)
    {
        var deal = _deal;
        if (!_idle.TryPop(out var card))
        {
            m_prizeCards.Add(card = new ChestGroupPrizeCard());
            Object.Add(card.Tile());
        }
        card.DrawView(prize);
        yield return Pause(Delay(index), deal);

        card.Object.SiblingIndex = int.MaxValue;
        card.ResetTransformation(from);
        if (deal == _deal) FeelParameters.Of(SoundNumber.Prize, VibrationPresetType.LightImpact).Play();
        var (place, scale, tilt) = Slot(index, count);
        var stands = Pause(ChestGroupPrizeCard.FlipTime + Stands, deal);
        yield return card.FlipOut(place, scale, tilt);
        yield return stands;

        var target = m_isStorePrize ? null : PickChestWindow.Instance?.GetCollectionPositionAndPrepare(prize);
        yield return card.FlyTo(target ?? card.Position, new Vector2(0.38f, 0.35f));
        _idle.Push(card);
    }

    IEnumerator Cover()
    {
        _cover.BlocksTouches = true;
        _cover.Object.CancelTweens();
        _cover.Fade(visible: true);
        while (IsShowing) yield return null;
        _cover.BlocksTouches = false;
        _cover.Fade(visible: false);
    }

    Wait Pause(float seconds, int deal)
    {
        var end = Time.UnscaledNow + seconds;
        return Wait.Until(() => deal != _deal || Time.UnscaledNow >= end);
    }
}
