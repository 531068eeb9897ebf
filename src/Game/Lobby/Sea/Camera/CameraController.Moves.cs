using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>
/// Moves that other code can request from the camera. Methods that begin with Try return false and do nothing while another move is in the
/// way. Offsets are in percent of half the view unless said otherwise, and a negative time lets the camera choose.
/// </summary>
public sealed partial class CameraController
{
    public Curve focusCurve = new(new CurveKey(0, 0), new CurveKey(1, 1)), zoomCurve = new(new CurveKey(0, 0), new CurveKey(1, 1));

    /// <summary>World units per second.</summary>
    public float focusSpeed = 3;

    /// <summary>Seconds by which soft following lags behind its target.</summary>
    public float smoothTime = 0.8f;

    Vector2 _focusTarget, _followOffset, _followSpeed;
    float _zoomTarget;
    bool _followsHard;

    public bool IsZooming { get; private set; }

    public bool IsFocusing { get; private set; }

    public bool IsFollowing => Life.Alive(CurrentFollowTarget);

    public bool IsBusy => IsZooming || IsFocusing || IsFollowing;

    public SceneObject? CurrentFollowTarget { get; set; }

    public Vector2 TargetOrCurrentPosition => IsFocusing ? _focusTarget : Position;

    public float TargetOrCurrentZoomPercent =>
        MaxZoom == MinZoom ? 0 : ((IsZooming ? _zoomTarget : Zoom) - MinZoom) * 100 / (MaxZoom - MinZoom);

    public bool TrySetZoom(float targetZoom)
    {
        if (IsFocusing || IsZooming) return false;
        Zoom = Limited(targetZoom);
        MoveTo(Position);
        return true;
    }

    public bool TrySetPercentZoom(float percents) => TrySetZoom(ZoomOf(percents, isPercent: true));

    /// <param name="offset">The offset from the object in world units.</param>
    public bool TrySetZoomSmooth(
        float zoomValue, bool zoomValueIsPercent, SceneObject? focusTransform = null, Vector2 offset = default,
        Action? OnComplete = null, float time = -1)
    {
        if (IsFocusing || IsZooming) return false;
        (IsZooming, _zoomTarget) = (true, ZoomOf(zoomValue, zoomValueIsPercent));
        var from = Zoom;
        if (time < 0) time = MaxZoom == MinZoom ? 0 : MathF.Abs(_zoomTarget - from) / (MaxZoom - MinZoom) * 4;
        Run(Moving(time, OnComplete, share =>
        {
            Zoom = float.Lerp(from, _zoomTarget, Eased(zoomCurve, share));
            MoveTo(Life.Alive(focusTransform) ? focusTransform.WorldPosition.AsVector2() + offset : Position);
        }));
        return true;
    }

    public void FocusOnObject(SceneObject? focusObject) => MoveTo(focusObject.Live()?.WorldPosition.AsVector2() ?? Position);

    /// <param name="choseFastest">Whether the given time is used only if it is shorter than the camera's own.</param>
    public bool TryFocusOnObjectSmooth(
        SceneObject? focusTransform, Action? onFocusedCallback = null, Vector2 offset = default, float overideTime = -1,
        bool choseFastest = false) =>
        Life.Alive(focusTransform)
        && TryFocus(focusTransform.WorldPosition.AsVector2(), offset, null, onFocusedCallback, overideTime, choseFastest);

    public bool TryFocusAndZoomSmooth(
        SceneObject? focusTransform, float zoomValue, bool zoomValueIsPercent, Action? onFocusedCallback = null,
        Vector2 offset = default, float overrideTime = -1, bool choseFastest = false) =>
        Life.Alive(focusTransform) && TryFocus(
            focusTransform.WorldPosition.AsVector2(), offset, ZoomOf(zoomValue, zoomValueIsPercent), onFocusedCallback, overrideTime,
            choseFastest);

    public bool TryFocusAndZoomSmooth(
        Vector2 focusPos, float zoomValue, bool zoomValueIsPercent, Action? onFocusedCallback = null, float overrideTime = -1,
        bool choseFastest = false) =>
        TryFocus(focusPos, default, ZoomOf(zoomValue, zoomValueIsPercent), onFocusedCallback, overrideTime, choseFastest);

    /// <summary>Follows an object until a finger touches the map.</summary>
    public bool TryFollowObject(SceneObject followTarget, Vector2 offset = default, bool hardFollow = false)
    {
        if (IsFocusing || IsFollowing) return false;
        (CurrentFollowTarget, _followsHard, _followOffset, _followSpeed) = (followTarget, hardFollow, offset / 100 * HalfView, default);
        return true;
    }

    public void StopFollowing() => CurrentFollowTarget = null;

    float ZoomOf(float value, bool isPercent) => isPercent ? MinZoom + (MaxZoom - MinZoom) * value / 100 : Limited(value);

    static float Eased(Curve curve, float share) => share >= 1 ? 1 : Math.Clamp(curve.At(share), 0, 1);

    bool TryFocus(Vector2 place, Vector2 offset, float? zoom, Action? done, float time, bool choseFastest)
    {
        if (IsBusy) return false;
        var (from, fromZoom) = (Position, Zoom);
        Zoom = _zoomTarget = zoom ?? fromZoom;          // The offset and the bounds depend on the view at the end of the move.
        _focusTarget = InBounds(place + offset / 100 * HalfView);
        Zoom = fromZoom;
        var seconds = Vector2.Distance(from, _focusTarget) / focusSpeed;
        if (time >= 0 && (!choseFastest || time < seconds)) seconds = time;
        (IsFocusing, IsZooming) = (true, zoom != null);
        Run(Moving(seconds, done, share =>
        {
            Zoom = float.Lerp(fromZoom, _zoomTarget, Eased(zoomCurve, share));
            MoveTo(_focusTarget - (_focusTarget - from) * (1 - Eased(focusCurve, share)) * Zoom / fromZoom);
        }));
        return true;
    }

    IEnumerator Moving(float seconds, Action? done, Action<float> show)
    {
        for (var elapsed = 0f; elapsed < seconds; elapsed += Time.Delta)
        {
            show(elapsed / seconds);
            yield return null;
        }
        show(1);
        IsFocusing = IsZooming = false;
        Events.Tell(done);
    }

    /// <summary>Moves one step towards the followed object. Soft following is a critically damped spring, so it does not swing.</summary>
    void FollowStep(SceneObject target)
    {
        var goal = target.WorldPosition.AsVector2() + _followOffset;
        if (_followsHard || smoothTime <= 0)
        {
            MoveTo(goal);
            return;
        }
        var stiffness = 2 / smoothTime;
        var decay = MathF.Exp(-stiffness * Time.Delta);
        var behind = AtMost(Position - goal, maxSpeed * smoothTime);
        var pull = (_followSpeed + stiffness * behind) * Time.Delta;
        _followSpeed = (_followSpeed - stiffness * pull) * decay;
        MoveTo(Position - behind + (behind + pull) * decay);
    }
}
