/*
 * Paints the body of a hex from back to front: light, flames, spikes, a lowered dark base, the
 * dark outline, the coloured rim, the ground and finally the ball. The order matters, because each
 * layer covers part of the one before. Trace calculates the rounded outline for both the fills and
 * the waves of light, while the hex's kind and state decide which layers appear and in which
 * colours.
 */
using System.Numerics;

namespace Spindrift.Modes;

public sealed partial class DungeonHexView
{
    const int CornerPoints = 5, Waves = 2;
    const float Corner = 26, Outline = 6, PulseSpeed = 2.5f, WavePeriod = 2.6f, WaveGrow = 0.5f, WaveAlpha = 0.3f;

    static readonly Color s_skipped = Color.Hex("#0A2630"), s_ember = Color.Hex("#FF8A30");

    BossFlames? _flames;

    protected override void Draw(Painter painter)
    {
        var colors = For(HexKind);
        var (isSelected, isSkipped) = (HexState == State.Selected, HexState == State.Skipped);
        var line = IsLit || HexState is State.Completed or State.Current ? colors.line : isSkipped ? Palette.Abyss3 : colors.lineDim;
        // A cleared white stage replaces the bright line chosen above with a quieter one.
        if (HexState == State.Completed && HexKind == Kind.White) line = Palette.Mist;
        if (IsLit) DrawLight(painter, colors.line);
        // The fire is created at the first draw that needs it and then kept, so other hexes hold
        // none.
        if (IsLit && Animated && HexKind == Kind.Boss) (_flames ??= new BossFlames()).Draw(painter);
        if (HexKind == Kind.Red && !isSkipped) DrawSpikes(painter, line);
        Fill(painter, Outline, Palette.Abyss0, down: isSelected ? 14 : 10);
        Fill(painter, Outline, Palette.Abyss0);
        Fill(painter, 0, line);
        var ground = IsLit ? colors.ground : colors.groundDim;
        // The ground is inset over the line colour, which leaves a rim 9 wide on lit hexes and 6
        // on others.
        Fill(painter, IsLit ? -9 : -6, isSkipped ? s_skipped : new Paint(ground, Color.Mix(ground, Palette.Abyss1, 0.55f)));
        if (HexState == State.Current) DrawBall(painter);
    }

    /// <summary>Calculates the outline, corner upwards, enlarged by a distance.</summary>
    static void Trace(Span<Vector2> points, float grown, float down = 0, float scale = 1)
    {
        // Distance from the centre to the centre of each corner's arc. It makes the flat sides lie
        // at Width / 2: (82 - 26) / cos 30° is about 64.7, and 64.7 * cos 30° + 26 = 82.
        var reach = (Width / 2 - Corner) / MathF.Cos(MathF.PI / 6);
        for (var i = 0; i < points.Length; i++)
        {
            // The integer division picks the corner, and the remainder walks along its 60° arc.
            // Point 7 belongs to corner 1, at 150°, and is the middle of its five points.
            var corner = MathF.PI / 2 + i / CornerPoints * MathF.PI / 3;
            var turn = corner + (i % CornerPoints / (CornerPoints - 1f) - 0.5f) * MathF.PI / 3;
            // Growing changes only the arc radius, so the sides move out by the same distance and
            // the corners stay round. A negative value insets the outline and must stay above
            // -Corner.
            points[i] = scale * (Way(corner) * reach + Way(turn) * (Corner + grown)) - new Vector2(0, down);
        }

        static Vector2 Way(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
    }

    static void Fill(Painter painter, float grown, in Paint paint, float down = 0)
    {
        Span<Vector2> points = stackalloc Vector2[6 * CornerPoints];
        Trace(points, grown, down);
        painter.Polygon(points, paint);
    }

    static void DrawSpikes(Painter painter, Color color)
    {
        // The spikes' lower edge lies inside the hex, whose body is painted later and hides it.
        for (var side = -1; side <= 1; side++)
        {
            var (x, top) = (side * 30f, side == 0 ? 116 : 104);
            ReadOnlySpan<Vector2> spike = [new(x * 1.15f, top), new(x - 18, 64), new(x + 18, 64)];
            painter.Line(spike, 10, Palette.Abyss0, loops: true);
            painter.Polygon(spike, color);
        }
    }

    void DrawBall(Painter painter)
    {
        var at = new Vector2(0, -24);
        var breath = Animated ? 1 + 0.06f * MathF.Sin((float)(Time.UnscaledNow * 2 % Math.Tau)) : 1;
        painter.Glow(at, 330 * breath, Paint.Light(s_ember, 0.38f));
        painter.Glow(at, 100 * breath, Paint.Light(Palette.SaffronHi, 0.6f));
        painter.Radial(at, 29, [(0, Palette.White), (0.6f, Palette.Lamp), (0.86f, Palette.SaffronHi), (1, Palette.Saffron)]);
    }

    /// <summary>Draws the light of an available hex. If there is a choice of several, it pulses and sends out waves.</summary>
    void DrawLight(Painter painter, Color color)
    {
        var pulses = Animated && AwaitsChoice;
        // Without a pulse the beat rests at its middle, which gives an available hex a steady
        // strength of 0.23 + 0.2 * 0.5 = 0.33.
        var beat = pulses ? (MathF.Sin((float)(Time.UnscaledNow * PulseSpeed % Math.Tau)) + 1) / 2 : 0.5f;
        var strength = HexState == State.Selected ? 0.53f : 0.23f + 0.2f * beat;
        painter.Shadow(new Rect(-95, -100, 190, 200), 95, 56 + 12 * beat, Paint.Light(color, strength));
        if (!pulses) return;
        // One buffer serves all waves; a stackalloc inside the loop would take more stack on each
        // pass.
        Span<Vector2> points = stackalloc Vector2[6 * CornerPoints];
        for (var i = 0; i < Waves; i++)
        {
            // Falls from 1 to 0 over a period, with the second wave half a period apart. At 0.5
            // the wave has scale 1 + 0.75 * 0.5 = 1.375 and opacity 0.25 * 0.3 = 0.075, so it is
            // invisible by the time it jumps back.
            var left = 1 - (float)((Time.UnscaledNow / WavePeriod + (double)i / Waves) % 1);
            Trace(points, 0, scale: 1 + (1 - left * left) * WaveGrow);
            painter.Line(points, 8, color.Fade(left * left * WaveAlpha), loops: true);
        }
    }
}
