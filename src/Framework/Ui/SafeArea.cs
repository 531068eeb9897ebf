using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// Fits its box into the part of the window that no notch or system bar covers; on a desktop, all of it. The parent must fill the window.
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
