using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>A part that an ability adds to the ball's picture.</summary>
public abstract class BallPart : Drawable
{
    /// <summary>The radius of the ball's disc in local units.</summary>
    protected const float BallRadius = 1.125f;

    /// <summary>The colour of the ball's side in a duel.</summary>
    public Color? Side;

    float _flare;

    /// <summary>The strength of the flare: 1 after <see cref="Flare"/>, then falling to 0 within a quarter of a second.</summary>
    protected float Flaring => _flare * _flare;

    /// <summary>Makes the part light up for a moment.</summary>
    public void Flare() => _flare = 1;

    protected override void Update()
    {
        if (_flare > 0) _flare = MathF.Max(0, _flare - 4 * Time.Delta);
    }

    protected override void Draw(Painter painter) => Draw(painter, painter.ToPixels(Vector2.Zero), BallRadius / painter.Pixel);

    /// <param name="centre">The ball's centre in pixels.</param>
    /// <param name="ball">The ball's radius in pixels.</param>
    protected abstract void Draw(Painter painter, Vector2 centre, float ball);

    protected Color Tinted(in Color color) => DuelSideTint.Toward(color, Side);

    /// <summary>A number that runs evenly from 0 to 1, the given number of times per second.</summary>
    protected static float Turns(float perSecond) => (float)(Time.Now * perSecond % 1);

    protected static Vector2 Way(float turns)
    {
        var (sin, cos) = MathF.SinCos(turns * MathF.Tau);
        return new Vector2(cos, sin);
    }
}
