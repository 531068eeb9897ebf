/*
 * Converts between scene objects and a stored camera flight. Load replaces the children with marks
 * for the points and the target. Drawn reads world positions back into a new flight, which DoTest
 * plays and Save stores. Playing needs four points for each curve, otherwise Path throws.
 */
using System.Numerics;
using Spindrift.Lobby;

namespace Spindrift.Dormant;

/// <summary>An editor for camera flights, which shows their points as movable objects.</summary>
public sealed class CameraDescrTest : Component
{
    public CameraController? cam;
    public List<SceneObject> points = [];
    public SceneObject relativeTransform = null!;
    public Curve easing = Curve.Line(0, 1);
    public float time = 7;

    /// <summary>
    /// The target's position is both the origin of the flight and the place to fly it, so the
    /// offset is zero and the camera passes where the points stand.
    /// </summary>
    public void DoTest() =>
        (cam = cam.Live() ?? Find.First<CameraController>())?.ApplyMovingDescr(Drawn(""), relativeTransform.WorldPosition);

    public void Save(string Name) => AnimationDescrKeeper.Instance.AddDescr(Drawn(Name));

    public void Load(string Name)
    {
        points.Clear();
        if (AnimationDescrKeeper.Instance.GetDescr(Name) is not { } descr) return;
        // Done before the new marks are added, as they become children too.
        foreach (var child in Object.Children.ToArray()) child.Destroy();
        (easing, time) = (descr.easing, descr.duration);
        foreach (var point in descr.points) points.Add(Mark($"{points.Count + 1}", point));
        relativeTransform = Mark("target", descr.relativePosition);
    }

    SceneObject Mark(string name, Vector3 place)
    {
        var mark = new SceneObject(name);
        Object.Add(mark);
        mark.WorldPosition = place;
        return mark;
    }

    CameraMoveAnimDescr Drawn(string name) => new()
    {
        Name = name, easing = easing, duration = time, relativePosition = relativeTransform.WorldPosition,
        points = points.ConvertAll(static point => point.WorldPosition),
    };
}
