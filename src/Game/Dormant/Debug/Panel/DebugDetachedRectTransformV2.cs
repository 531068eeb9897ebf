using Spindrift.DebugTools;

namespace Spindrift.Dormant;

/// <summary>For panels deep in a scene: detaches the window at most two levels below the root, where the canvas is.</summary>
public sealed class DebugDetachedRectTransformV2 : DebugDetachedRectTransformV1
{
    protected override SceneObject Target(SceneObject parent)
    {
        var root = parent.Top;
        var target = parent == root ? parent : parent.Parent!;
        while (target != root && target.Parent != root && target.Parent!.Parent != root) target = target.Parent;
        return target;
    }
}
