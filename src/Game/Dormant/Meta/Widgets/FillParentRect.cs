using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Stretches its box over the parent whenever it is enabled, shifted by its former position.</summary>
public sealed class FillParentRect : Component
{
    protected override void Wake() => Enable();

    protected override void Enable()
    {
        var box = Object.Box!;
        (box.AnchorMin, box.AnchorMax, box.Pivot, box.SizeDelta) = (Vector2.Zero, Vector2.One, new Vector2(0.5f), Vector2.Zero);
    }
}
