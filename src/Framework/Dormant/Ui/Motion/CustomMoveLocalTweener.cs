using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Moves an object from one place in its parent to another.</summary>
public sealed class CustomMoveLocalTweener : CustomTweener
{
    public Vector3 from, to;

    public override CustomTweenDescr TweenTarget(EngineObject? target) =>
        target is SceneObject o ? Describe(o.MoveTo(to, duration).From(from)) : Nothing();
}
