using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A dark disc for a result, with a coloured ring that fills clockwise from the top.</summary>
public sealed class DialFace : Drawable
{
    /// <summary>The number of pieces the ring is drawn in, each in one colour.</summary>
    const int Pieces = 48;

    static readonly (float At, Color Color)[] s_ground = [(0, Color.Hex("#124B68")), (0.6f, Color.Hex("#0D3149")), (1, Palette.Abyss2)];

    /// <summary>The lit share of the ring, and of the thin ring inside, which shows the best result so far.</summary>
    public float Share, Best;

    /// <summary>The ring's colours at its beginning and at the ball.</summary>
    public Color From = Palette.Violet, To = Palette.Azure;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var (centre, radius) = (area.Centre, MathF.Min(area.Width, area.Height) / 2);
        float middle = radius * 0.86f, width = radius * 0.065f, sweep = -360 * Math.Clamp(Share, 0, 1);
        painter.Circle(centre, radius, Palette.Abyss0);
        painter.Circle(centre, radius - 8, Palette.Depth);
        painter.Radial(centre, middle, s_ground);
        painter.Ring(centre, middle, width + 8, Palette.Abyss0);
        painter.Ring(centre, middle, width, Palette.Abyss3);
        if (Best > 0) painter.Arc(centre, radius * 0.76f, width * 0.4f, 90, -360 * Best, Palette.Mint.Fade(0.6f));
        var pieces = (int)MathF.Ceiling(Share * Pieces);
        for (var i = 0; i < pieces; i++)
            painter.Arc(centre, middle, width, 90 + sweep * i / pieces, sweep / pieces, Color.Mix(From, To, (i + 1f) / pieces));
        if (pieces > 0) painter.Arc(centre, middle + width * 0.12f, width * 0.24f, 90, sweep, Palette.White.Fade(0.55f));
        GaugeFace.Spot(painter, centre + Painter.Direction(90 + sweep) * middle, radius * 0.09f);
    }
}
