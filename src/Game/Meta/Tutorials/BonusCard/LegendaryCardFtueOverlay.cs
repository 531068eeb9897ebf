/*
 * Hangs a tooltip on the card and places it in the coordinates of the card's parent. Show starts
 * Appear, which waits for the card, lets Fit choose a free place, and only then makes the tooltip
 * visible and touchable. A tap runs Dismiss, which passes the click on to the claim button and
 * destroys the tooltip.
 */
using System.Numerics;

namespace Spindrift.Meta;

/// <summary>The tooltip at the first bonus card. A tap on it claims the card.</summary>
public sealed class LegendaryCardFtueOverlay : Component
{
    const float Width = 900, Height = 120;

    public Vector2 m_offsetFromTarget = new(0, -430);
    public float m_edgePadding = 24, m_keepClearPadding = 16;

    readonly BubbleFace _face = new() { Radius = 36 };
    /// <summary>
    /// Invisible and untouchable until Appear has placed it, so an early tap cannot claim the card.
    /// </summary>
    readonly CanvasGroup _group = new() { Alpha = 0, BlocksTouches = false };
    Button? _claimButton;

    public LegendaryCardFtueOverlay() => this.In(Box.Of(Width, Height),
        new Icon(Icons.Skipit).At(30, 16, 88, 88),
        new Label { Style = Fonts.Body(38, Palette.Ink), Wraps = true }.Shrinks(26)
            .In(Box.Fill(136, 8, 26, 8)).Key("tutorial_bonus_card"))
        .With(_face).With(_group).With(new Button(Dismiss));

    /// <summary>Shows the tooltip once the card has arrived at its place.</summary>
    public void Show(SceneObject target, Button claimButton, Func<IReadOnlyList<Rect>> blockers)
    {
        _claimButton = claimButton;
        Run(Appear(target, blockers));
    }

    public void Dismiss()
    {
        if (_claimButton.Live() is { IsUsable: true } claim) claim.Click();
        Object.Destroy();
    }

    /// <summary>Moves a rectangle into the bounds, and above the card if it would cover a blocker.</summary>
    public Rect Fit(Rect wanted, Rect bounds, Rect card, IEnumerable<Rect> blockers)
    {
        var inner = bounds.Grown(-m_edgePadding);
        // The left edge is applied last, so it wins if the tooltip is too wide. With bounds from
        // -540 to 540, the inner area is -516 to 516, and a wanted X of -300 becomes -384.
        var fitted = wanted with { X = MathF.Max(inner.X, MathF.Min(wanted.X, inner.Right - wanted.Width)) };
        if (!IsBlocked(fitted, blockers)) return fitted;
        // Y grows upwards and is the lower edge: the tooltip sits 16 above the card, or lower
        // where its top would leave the inner area.
        return fitted with { Y = MathF.Min(card.Top + m_keepClearPadding, inner.Top - wanted.Height) };
    }

    protected override void Disable() => Object.Destroy();

    static bool IsBlocked(Rect rect, IEnumerable<Rect> blockers) =>
        blockers.Any(other => other.X < rect.Right && other.Right > rect.X && other.Y < rect.Top && other.Top > rect.Y);

    IEnumerator Appear(SceneObject card, Func<IReadOnlyList<Rect>> blockers)
    {
        // Waits at least one frame; a card without an UpgradeOfferCard ends the loop after that.
        do yield return null;
        while (card.Get<UpgradeOfferCard>() is { CanBePressed: false });
        var window = card.Parent!;
        var (area, screen) = (TutorialTargets.RectIn(window, card), RectOf(new Rect(0, 0, Screen.Width, Screen.Height)));
        var corner = area.Centre + m_offsetFromTarget - new Vector2(Width, Height) / 2;
        var withCrest = area with { Height = area.Height + CrestFace.Above(Crest.Crown) };
        var place = Fit(new Rect(corner.X, corner.Y, Width, Height), screen, withCrest, blockers().Select(RectOf));
        // The overlay is a child of the card, so its place is the offset between the two centres.
        Object.Box!.Place = place.Centre - area.Centre;
        (_face.Tail, _face.IsBelow) = ((area.Centre.X - place.X) / Width, place.Centre.Y < area.Centre.Y);
        Object.Add(new Canvas { Order = (card.GetAbove<Canvas>()?.Order ?? 0) + 1 });       // Must lie above the neighbouring cards.
        _group.BlocksTouches = true;
        Object.PopIn();
        _group.Fade(visible: true);

        Rect RectOf(Rect onScreen) => TutorialTargets.RectIn(window, onScreen);
    }
}
