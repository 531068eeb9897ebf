using Spindrift.Engine;

namespace Spindrift.Dormant;

public static class ScriptletExtensions
{
    /// <summary>Shows or hides the component's object. Does nothing for a missing or destroyed component.</summary>
    public static void SetSceneNodeActive(this Component? component, bool visibility)
    {
        if (component.Live()?.Object is { } o) o.ActiveSelf = visibility;
    }
}
