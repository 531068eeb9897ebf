using System.Globalization;
using System.Numerics;

namespace Spindrift.Meta;

/// <summary>
/// A prize as a large card with a front and a back, hidden at first. To show it, call <c>DrawView</c> and <see
/// cref="ResetTransformation"/>, and run <see cref="FlipOut"/>. Its box must be <see cref="Width"/> x <see cref="Height"/>; use the scale
/// for other sizes.
/// </summary>
public sealed class ChestGroupPrizeCard : Component
{
    public const float Width = 284, Height = 372, FlipTime = 1 / 3f;

    /// <summary>The scale at which the card starts.</summary>
    const float Smallest = 0.33f;

    static readonly (Color Frame, Paint Ground) s_card = (Palette.SteelHi, new(Color.Hex("#41677A"), Color.Hex("#1B3A49"))),
        s_coins = (Color.Hex("#FFC940"), new(Color.Hex("#8A6614"), Color.Hex("#4A3A14"))),
        s_gems = (Color.Hex("#3FDC8C"), new(Color.Hex("#17724A"), Color.Hex("#0E3F30")));

    readonly Label m_cardName = Fonts.Action(40, Palette.White).Says().Shrinks(22),
        m_countText = Fonts.Number(92, Palette.White).Lifted().Says().Shrinks(40);

    readonly Icon m_prizeIcon = new();
    readonly TileFace m_background = new() { Radius = 36, Outline = 6 };
    readonly CanvasGroup m_canvasGroup = new() { Alpha = 0, BlocksTouches = false };
    readonly GlowFace _flash = new() { Radius = 36, Blur = 46, Enabled = false };
    readonly SceneObject _face, _back;

    public ChestGroupPrizeCard()
    {
        _face = m_background.In(Box.Fill(),
            m_cardName.At(14, 28, Width - 28, 54), m_prizeIcon.At(60, 84, 164, 164), m_countText.At(18, 252, Width - 36, 100));
        _back = new TileFace { Radius = 36, Outline = 6, Frame = Palette.Saffron }.In(Box.Fill(), new MarkFace().In(Box.Fill()));
    }

    public Vector2 AnchoredPosition => Object.Box!.Place;

    /// <summary>The centre of the card in pixels.</summary>
    public Vector2 Position => Object.Box!.ToScreen(default);

    /// <summary>Creates the card's object in the middle of its parent.</summary>
    public SceneObject Tile() => this.In(Box.Of(Width, Height));

    public void DrawView(PrizeInformation prize) => DrawView(prize.cardName, prize.cardIcon, prize.count, prize.prizeType);

    /// <param name="count">The number on the card. 0 shows none.</param>
    public void DrawView(string name, Sprite? icon, int count, PrizeType type)
    {
        var number = count.ToString(CultureInfo.InvariantCulture);
        m_cardName.Text = ContentText.PrizeName(name, type);
        m_prizeIcon.Name = icon?.Name ?? "";
        m_countText.Text = count <= 0 ? "" : type == PrizeType.CARD ? $"<size=60><sprite=2></size> {number}" : number;
        (m_background.Frame, m_background.Paint) = type switch { PrizeType.COINS => s_coins, PrizeType.GEM => s_gems, _ => s_card };
    }

    /// <summary>Shows a picture in the colours of rewards and without a name. Returns the label for the amount.</summary>
    public Label DrawPlain(string icon)
    {
        m_prizeIcon.Name = icon;
        m_prizeIcon.Object.In(44, 40, 196, 196);
        (m_background.Frame, m_background.Paint) = (Palette.Saffron, new(Palette.Abyss5, Palette.Abyss3));
        return m_countText;
    }

    public void HideCard()
    {
        m_canvasGroup.Alpha = 0;
        _flash.Enabled = false;
    }

    /// <summary>Moves the card to a place in pixels.</summary>
    public void ResetTransformation(Vector2 position) => Object.WorldPosition = new Vector3(position, 0);

    /// <param name="turn">The angle in degrees around the vertical axis: 0 shows the front, -180 the back.</param>
    /// <param name="tilt">The angle in degrees, anticlockwise.</param>
    public void MoveCard(Vector2 anchoredPosition, float turn, float tilt, float scale, float alpha)
    {
        var width = MathF.Cos(float.DegreesToRadians(turn));
        (_face.ActiveSelf, _back.ActiveSelf) = (width >= 0, width < 0);
        Object.Box!.Place = anchoredPosition;
        Object.Angle = tilt;
        Object.Scale = new Vector3(scale * MathF.Max(0.02f, MathF.Abs(width)), scale, 1);
        m_canvasGroup.Alpha = alpha;
    }

    /// <param name="position">The place in pixels.</param>
    public void MoveCard(Vector2 position, Vector2 scale, float alpha)
    {
        ResetTransformation(position);
        Object.Scale = new Vector3(scale, 1);
        m_canvasGroup.Alpha = alpha;
    }

    /// <summary>Moves the card to a place in its parent while it grows and turns face up. It ends with a flash.</summary>
    public IEnumerator FlipOut(Vector2 end, float scale = 1, float tilt = 0)
    {
        var start = AnchoredPosition;
        foreach (var c in Shares(FlipTime))
        {
            // The card turns late, so that its back can be seen.
            var size = float.Lerp(Smallest, 1, Motion.Overshoot.At(c));
            MoveCard(Vector2.Lerp(start, end, 1 - (1 - c) * (1 - c)), 180 * (c * c - 1), tilt * c, scale * size, MathF.Min(1, 5 * c));
            yield return null;
        }
        _flash.Enabled = true;
        foreach (var c in Shares(Motion.PulseTime))
        {
            _flash.Color = m_background.Frame.Fade(0.55f * (1 - c));
            yield return null;
        }
        _flash.Enabled = false;
    }

    /// <summary>Moves the card to a place in pixels while it shrinks and fades out.</summary>
    public IEnumerator FlyTo(Vector2 target, Vector2 scale)
    {
        var (start, size, tilt) = (Position, Object.Scale.Y, float.Ieee754Remainder(Object.Angle, 360));
        _flash.Enabled = false;
        foreach (var c in Shares(FlipTime))
        {
            Object.Angle = tilt * (1 - c);
            MoveCard(Vector2.Lerp(start, target, c * c), Vector2.Lerp(new Vector2(size), scale, c), MathF.Min(1, 5 * (1 - c)));
            yield return null;
        }
    }

    protected override void Wake()
    {
        Object.Add(m_canvasGroup);
        Object.Add([_back, _face, _flash.In(Box.Fill())]);
    }

    /// <summary>Returns the progress of a move for each frame. The last value is 1.</summary>
    static IEnumerable<float> Shares(float seconds)
    {
        for (var age = 0f; age < seconds;) yield return MathF.Min(1, (age += Time.UnscaledDelta) / seconds);
    }

    /// <summary>Draws the sign of the game: a ring with a gap, and the ball.</summary>
    sealed class MarkFace : Drawable
    {
        protected override void Draw(Painter painter)
        {
            var centre = Object.Box!.Rect.Centre;
            painter.Arc(centre, 70, 24, 85, 280, Palette.Saffron);
            painter.Circle(centre + new Vector2(52), 17, Palette.Lamp);
        }
    }
}
