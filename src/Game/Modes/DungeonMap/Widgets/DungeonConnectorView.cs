/*
 * Draws a connection in two pieces that share one state, so that the plank can lie in a layer
 * under the hexes while the disc lies above. The plank keeps a reference to its connector and
 * reads the colours and angle when it draws, so setting them on the connector is enough for both.
 * Both pieces are centred on their own origin and use Turn to face along the path.
 */
using System.Numerics;

namespace Spindrift.Modes;

/// <summary>The path between two hexes: a disc with an arrow above them, and a plank below.</summary>
/// <param name="gameSkin">Whether it has the game's look; otherwise it is black and white.</param>
public sealed class DungeonConnectorView(bool gameSkin = true) : Drawable
{
    /// <summary>
    /// The two muted states share their colours and differ only in the sign: MutedForward has the
    /// usual arrow, MutedSide a head at either end.
    /// </summary>
    public enum State { Available, Passed, MutedForward, MutedSide }

    static readonly Color s_muted = Color.Hex("#174553"), s_mutedSign = Color.Hex("#5F97A3"),
        s_plainMuted = DungeonPalette.Hex("333333"), s_plainMutedSign = DungeonPalette.Hex("555555");

    public State ConnectorState { get; set; }

    /// <summary>Direction of the arrow in degrees, anticlockwise from the right.</summary>
    public float Angle { get; set; }

    (Color Fill, Color Ring, Color Sign) Colors => (ConnectorState, gameSkin) switch
    {
        (State.Available, true) => (Palette.Lamp, Palette.Abyss0, Palette.Ink),
        (State.Passed, true) => (Palette.Saffron, Palette.Abyss0, Palette.Ink),
        (_, true) => (s_muted, Palette.Abyss0, s_mutedSign),
        (State.Available, _) => (DungeonPalette.White, DungeonPalette.Black, DungeonPalette.Black),
        (State.Passed, _) => (DungeonPalette.Black, DungeonPalette.White, DungeonPalette.White),
        _ => (DungeonPalette.Black, s_plainMuted, s_plainMutedSign),
    };

    /// <summary>The plank, for a layer below the hexes, at the same position as the disc.</summary>
    public Drawable Plank(float length) => new PlankFace(this, length);

    protected override void Draw(Painter painter)
    {
        var isOpen = ConnectorState == State.Available;
        var (radius, (fill, ring, sign)) = (isOpen ? 33 : 24, Colors);
        if (isOpen) painter.Glow(default, 90, Paint.Light(fill, 0.3f));
        painter.Circle(default, radius + 5, ring);
        painter.Circle(default, radius, new Paint(fill, fill.Shade(0.88f)));
        // The remainder is taken as a double before the cast, since a float would lose precision
        // as the clock grows. The arrow swings 3 units either way every 1.2 seconds.
        var nudge = isOpen ? 3 * MathF.Sin((float)(Time.UnscaledNow % 1.2) / 1.2f * MathF.Tau) : 0;
        // The sign is designed for a radius of 33, so the smaller disc scales it by 24 / 33. The
        // nudge comes before the rotation and therefore moves the arrow along its own direction.
        Turn(painter, Matrix3x2.CreateScale(radius / 33f) * Matrix3x2.CreateTranslation(nudge, 0));
        if (ConnectorState == State.MutedSide)
        {
            painter.Polygon([new(22, 0), new(7, 10), new(7, -10)], sign);
            painter.Polygon([new(-22, 0), new(-7, 10), new(-7, -10)], sign);
            return;
        }
        painter.Polygon([new(20, 0), new(0, 18), new(0, 7), new(-17, 7), new(-17, -7), new(0, -7), new(0, -18)], sign);
    }

    /// <summary>
    /// Matrices apply from left to right: first the given one, then the rotation, then the existing
    /// transform. The painter's transform stays changed, so everything drawn afterwards in the same
    /// Draw is turned too; the disc is drawn before it.
    /// </summary>
    void Turn(Painter painter, Matrix3x2 first) =>
        painter.Place = first * Matrix3x2.CreateRotation(float.DegreesToRadians(Angle)) * painter.Place;

    sealed class PlankFace(DungeonConnectorView way, float length) : Drawable
    {
        protected override void Draw(Painter painter)
        {
            way.Turn(painter, Matrix3x2.Identity);
            var end = new Vector2(length / 2, 0);
            // The wider line leaves a border of (28 - 18) / 2 = 5 on each side, as wide as the
            // ring around the disc.
            painter.Line(-end, end, 28, way.Colors.Ring);
            painter.Line(-end, end, 18, way.Colors.Fill);
        }
    }
}
