using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Two looks, each made of some objects, of which one is shown at a time. Missing and destroyed objects are ignored.</summary>
public sealed class OnOffObjects
{
    public SceneObject?[]? onObjects, offObjects;

    public SceneObject?[]? GetOnObjects() => onObjects;

    public SceneObject?[]? GetOffObjects() => offObjects;

    public static void SetStatusForObjects(IEnumerable<SceneObject?>? objects, bool value)
    {
        foreach (var o in objects ?? [])
            if (Life.Alive(o)) o.ActiveSelf = value;
    }

    public void On() => SetStatus(true);

    public void Off() => SetStatus(false);

    public void SetStatus(bool value)
    {
        SetStatusForObjects(onObjects, value);
        SetStatusForObjects(offObjects, !value);
    }

    public void SetStatusForAllObjects(bool value)
    {
        SetStatusForObjects(onObjects, value);
        SetStatusForObjects(offObjects, value);
    }
}
