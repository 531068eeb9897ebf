using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Moves an object between two positions in its parent.</summary>
public sealed class CustomMoveLocalTweener : CustomTweener
{
    public Vector3 from, to;

    public override CustomTweenDescr TweenTarget(EngineObject? target) =>
        target is SceneObject o ? Describe(o.MoveTo(to, duration).From(from)) : Nothing();
}
