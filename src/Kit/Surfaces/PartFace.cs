using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// Something that may reach beyond the button that it is a part of. A finger on it means that button; elsewhere it means what lies behind.
/// </summary>
public abstract class PartFace : Drawable
{
    protected override void Enable() => TakesTouches = Object.GetAbove<Control>() != null;
}
