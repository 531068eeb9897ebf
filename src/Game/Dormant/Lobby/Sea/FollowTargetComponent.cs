/*
 * Converts a world position to a viewport position with the camera that draws the target, then to
 * the space of this object: pixels if it has a box, otherwise the world of its own camera.
 * LateUpdate repeats this each frame. followPosition keeps the last place of the target, so the
 * object stays there once the target is gone.
 */
using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Keeps its object above a target that another camera shows. Objects with a box use pixels.</summary>
public sealed class FollowTargetComponent : Component
{
    public SceneObject? followTarget;
    public Vector3 followPosition;
    public bool stayOnScreen, marginIsScreenFraction;
    public Vector2 marginLeftBottom, marginRightTop;

    Camera? _targetCamera, _thisCamera;

    public void SetFollowTarget(SceneObject? followTarget)
    {
        this.followTarget = followTarget;
        Init();
    }

    public void SetFollowPosition(Vector3 followPosition)
    {
        this.followPosition = followPosition;
        // The target must go, or LateUpdate would overwrite the fixed position with the target's.
        SetFollowTarget(null);
    }

    public void Init()
    {
        _thisCamera = CameraOf(Object);
        _targetCamera = Life.Alive(followTarget) ? CameraOf(followTarget) : _thisCamera;
    }

    protected override void Wake() => Init();

    protected override void LateUpdate()
    {
        if (!Life.Alive(_targetCamera) || !Life.Alive(_thisCamera)) Init();
        // An object with a box can do without its own camera, as PlaceOf then uses only the screen
        // size.
        if (_targetCamera is null || (_thisCamera is null && Object.Box is null)) return;
        if (Life.Alive(followTarget)) followPosition = followTarget.WorldPosition;
        var place = PlaceOf(_targetCamera.WorldToViewport(followPosition).AsVector2());
        if (stayOnScreen)
        {
            // With a box, a screen 1920 wide and a margin of 0.1 as a fraction, the unit is 1920
            // and the margin 192 pixels.
            Vector2 low = PlaceOf(Vector2.Zero), high = PlaceOf(Vector2.One), unit = marginIsScreenFraction ? high - low : Vector2.One;
            // The lower limit is applied last, so the left and bottom margins win if the margins
            // overlap.
            place = Vector2.Max(Vector2.Min(place, high - marginRightTop * unit), low + marginLeftBottom * unit);
        }
        Object.WorldPosition = new Vector3(place, Object.WorldPosition.Z);
    }

    static Camera? CameraOf(SceneObject o)
    {
        // The first camera in the list that draws the layer wins, so the order matters if several
        // do.
        for (var i = 0; i < Camera.All.Count; i++)
            if (Camera.All[i].Draws(o.Layer)) return Camera.All[i];
        return null;
    }

    Vector2 PlaceOf(Vector2 viewport) => Object.Box is null
        ? _thisCamera!.ViewportToWorld(new Vector3(viewport, 0)).AsVector2()
        : viewport * new Vector2(Screen.Width, Screen.Height);
}
