using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// Fits its box, whose parent covers the window, into what no notch or system bar hides. On a desktop that is everything.
/// </summary>
public sealed class SafeArea : Component
{
    public SafeArea() => this.Follow(Fit).Value(static () => (Screen.SafeArea, Screen.Width, Screen.Height));

    void Fit()
    {
        var (safe, window) = (Screen.SafeArea, Vector2.Max(Vector2.One, new Vector2(Screen.Width, Screen.Height)));
        var box = Object.Box!;
        (box.AnchorMin, box.AnchorMax) = (safe.Min / window, (safe.Min + safe.Size) / window);
        box.OffsetMin = box.OffsetMax = Vector2.Zero;
    }
}
