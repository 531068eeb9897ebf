using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>The light on the chart in the current frame: bright in the middle of the window, weak at its edges.</summary>
readonly struct Lamp(Painter painter, double litAt, float warmUp)
{
    readonly Vector2 _size = new(Screen.Width, Screen.Height);
    readonly float _strength = painter.Alpha * (float)Math.Min(1, (Time.UnscaledNow - litAt) / warmUp);

    /// <param name="area">The area in the coordinates of the current drawing.</param>
    public bool Sees(Rect area)
    {
        Vector2 low = painter.ToPixels(area.Min), high = painter.ToPixels(area.Max);
        return high.X >= 0 && high.Y >= 0 && low.X <= _size.X && low.Y <= _size.Y;
    }

    public float At(Vector2 pixel) => _strength * MathF.Max(0.25f, 1 - 2 * (pixel / _size - new Vector2(0.5f, 0.55f)).LengthSquared());
}
