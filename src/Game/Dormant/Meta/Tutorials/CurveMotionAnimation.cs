/*
 * Moves an object by a tween that counts a share from 0 to 1, sets the position on a curve through
 * the markers and blends the scale. StartAnimation notes the object's present state, has FillPath
 * collect the points and starts the tween. When the tween ends it calls StopAnimation, which hands
 * out the stored callback.
 */
using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Moves an object through markers, which are placed for a 4 : 3 screen. Names of animations are ignored.</summary>
public class CurveMotionAnimation : AbstractAnimatableBehaviour
{
    const float ASPECT_4_3 = 1.333333f;

    public enum Loop { Once, Repeat, PingPong }

    /// <summary>The object to move; null for its own.</summary>
    public SceneObject? movableSceneNode;

    /// <summary>
    /// Parent of the markers, which are all objects below it followed by <see cref="finishLocation"/>. Null to use <see
    /// cref="transforms"/>.
    /// </summary>
    public SceneObject? _parentTransform;

    public SceneObject? finishLocation;
    public SceneObject[] transforms = [];
    public bool deactivateTransforms = true, reversePath, ignoreTimeScale = true, orientToPath;
    public float tweenTime = 2, endScale = 1;
    public Curve curve = Curve.Line(0, 1);
    public Loop loopType;

    Vector3[] path = [];
    (Vector3 Scale, Vector3 Position, Quaternion Rotation) _backup;
    Tween? _flight;
    Action? animationCallback;

    public override bool IsAnimationRunned => _flight is { IsRunning: true };

    SceneObject Movable => movableSceneNode ?? Object;

    public virtual Vector3 GetStartPosition() => Object.WorldPosition;

    public virtual Vector3 GetEndPosition() => transforms is [.., var last] ? last.WorldPosition : GetStartPosition();

    public void StartCurveAnimation(Action? callback = null)
    {
        animationCallback = callback;
        StartAnimation("");
    }

    public void FillPath()
    {
        // With a parent set, the array is rebuilt at each start, so markers assigned by hand are
        // replaced.
        if (_parentTransform != null) transforms = [.. Below(_parentTransform), .. finishLocation is { } last ? [last] : (SceneObject[])[]];
        var markers = transforms.Select(static marker => marker.WorldPosition);
        // The start stays first even when reversed: markers A, B, C give start, C, B, A.
        path = [GetStartPosition(), .. reversePath ? markers.Reverse() : markers];
    }

    public override void StartAnimation(string animationName)
    {
        var movable = Movable;
        _flight?.Cancel();
        _backup = (movable.Scale, movable.WorldPosition, movable.Rotation);
        FillPath();
        // Without markers the path holds only the start. Stopping at once still calls the
        // callback, so its caller isn't left waiting.
        if (path.Length < 2)
        {
            StopAnimation(animationName);
            return;
        }
        var stretch = (Resolver.Find<DeviceStatus>()?.AspectRatioFloat ?? ASPECT_4_3) / ASPECT_4_3;
        // The start is a real position and keeps its X. On a 16 : 9 screen the factor is about
        // 1.33, so a marker at X 3 moves to 4.
        for (var i = 1; i < path.Length; i++) path[i].X *= stretch;
        if (deactivateTransforms)
            foreach (var marker in transforms) marker.ActiveSelf = false;
        var way = CurvedPath.Through(path);
        _flight = movable.Count(0, 1, tweenTime, Place).Ease(curve).Unscaled(ignoreTimeScale).Then(() => StopAnimation(animationName));
        if (loopType == Loop.Repeat) _flight.Repeat();
        if (loopType == Loop.PingPong) _flight.PingPong();

        void Place(float share)
        {
            (movable.WorldPosition, movable.Scale) = (way.At(share), Vector3.Lerp(_backup.Scale, new Vector3(endScale), share));
            if (!orientToPath) return;
            var ahead = way.At(share + 0.01f) - way.At(share);
            movable.Angle = float.RadiansToDegrees(MathF.Atan2(ahead.Y, ahead.X));
        }
    }

    public override void StopAnimation(string animationName)
    {
        _flight?.Cancel();
        (var callback, animationCallback) = (animationCallback, null);
        // The field is already empty here, so the callback is called once and may itself start
        // another animation with a new callback.
        Events.Tell(callback);
    }

    public override void AddAnimationCallback(Action callback, string animationName) => animationCallback = callback;

    /// <summary>Returns the object to where the last movement began, without calling back.</summary>
    public void ResetCurveAnimation()
    {
        // Before the first start the backup is all zeros, and its scale would make the object
        // vanish.
        if (_flight is null) return;
        _flight.Cancel();
        (Movable.Scale, Movable.WorldPosition, Movable.Rotation) = _backup;
    }

    /// <summary>
    /// A marker comes before its own children: A with child A1, then B, gives A, A1, B.
    /// </summary>
    static IEnumerable<SceneObject> Below(SceneObject parent) => parent.Children.SelectMany(static child => Below(child).Prepend(child));
}
