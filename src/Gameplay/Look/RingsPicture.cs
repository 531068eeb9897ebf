using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// A picture of a level's own rings for the user interface: the passed ones are lit by the ball in their middle, the others dark. It fits
/// its box. Of many rings it shows a selection.
/// </summary>
public sealed class RingsPicture : Drawable
{
    /// <summary>The radius of the innermost ring as a share of the outermost one's.</summary>
    public float Inner = 0.29f;

    /// <summary>Sizes in canvas units.</summary>
    public float LineWidth = 8, BallRadius = 44;

    /// <summary>The player's progress in the level, from 0 to 1.</summary>
    public float Progress = 1;

    /// <summary>Whether all rings are dark, with a lock in place of the ball.</summary>
    public bool IsLocked;

    /// <summary>Whether the ball is shown. Without it the middle is free for another picture.</summary>
    public bool HasBall = true;

    /// <summary>
    /// The corner radius of the tile that the picture lies on. The tile is the parent, which also needs a <see cref="Mask"/>.
    /// </summary>
    public float TileRadius;

    /// <summary>The rotation speed as a share of that in a run.</summary>
    public float Speed = 0.12f;

    public int MostShown = 13;

    static readonly (float At, Color Color)[] s_ember = [(0, Color.Hex("#9A4438")), (1, Color.Hex("#2A2238"))];

    static readonly Gradient s_dark = new(Palette.Abyss5, Palette.Abyss5);

    (Arc Lit, Arc Dark, float Angle, float Speed, bool IsThick)[] _rings = [];
    Sprite? _lock;

    public RingsPicture() { }

    public RingsPicture(IReadOnlyList<RingModel> rings) => Show(rings);

    /// <summary>Shows the rings of a level, given from the innermost outwards.</summary>
    public void Show(IReadOnlyList<RingModel> rings)
    {
        _rings = new (Arc, Arc, float, float, bool)[Math.Min(rings.Count, MostShown)];
        for (var i = 0; i < _rings.Length; i++)
        {
            var model = rings[_rings.Length == 1 ? 0 : i * (rings.Count - 1) / (_rings.Length - 1)];
            Arc lit = new(), dark = new();
            lit.Make(model.gapSize, model.lineColor);
            dark.Make(model.gapSize, s_dark);
            _rings[i] = (lit, dark, model.rotation.Z * MathF.PI / 180, -model.rotateSpeed * MathF.PI / 180, model.gapSize <= 0);
        }
    }

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var most = MathF.Min(area.Width, area.Height) / 2 - LineWidth;
        var centre = area.Centre;
        var passed = IsLocked ? 0 : (int)MathF.Round(Math.Clamp(Progress, 0, 1) * _rings.Length);
        if (passed > 0 && HasBall) painter.Radial(centre, RadiusOf(passed - 1, most), s_ember);
        painter.Use(FieldSheet.Current.Texture);
        var light = new RingLight(painter.ToPixels(centre), most * 0.8f / painter.Pixel, Lantern.Warm);
        var time = (float)(Time.UnscaledNow % 3600) * Speed;
        var plate = TileRadius > 0 ? Object.Parent?.Box?.OnScreen : null;
        for (var i = _rings.Length - 1; i >= 0; i--)
        {
            var (lit, dark, angle, speed, isThick) = _rings[i];
            var isLit = i < passed;
            var form = new RingForm(
                painter, isLit ? lit : dark, centre, angle + speed * time, RadiusOf(i, most), LineWidth * (isThick ? 1.35f : 1))
            {
                Keep = isLit ? Vector4.One : new Vector4(0.75f, 0.75f, 0.75f, 1), Sheen = isLit ? 0.6f : 0.65f,
                Plate = plate, PlateRadius = TileRadius / painter.Pixel,
            };
            if (i == passed - 1 && HasBall) RingPaint.Glow(painter, form, 8, 0.28f, 0);
            RingPaint.Tube(painter, form, isLit && HasBall ? new ReadOnlySpan<RingLight>(in light) : default);
        }
        if (!HasBall) return;
        if (!IsLocked) BallLook.DrawSign(painter, painter.ToPixels(centre), BallRadius / painter.Pixel, reach: 5.2f);
        else if ((_lock ??= Sheet.Current.Find(Icons.Lock)) is { } sprite)
            painter.Picture(sprite, new Rect(centre.X - 60, centre.Y - 60, 120, 120), Ink.Pack(Color.White, painter.Alpha));
    }

    float RadiusOf(int ring, float most) => _rings.Length < 2 ? most : most * (Inner + (1 - Inner) * ring / (_rings.Length - 1));
}
