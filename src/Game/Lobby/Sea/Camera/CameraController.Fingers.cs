using System.Numerics;

namespace Spindrift.Lobby;

public enum InputState
{
    nothing,
    cameraMove,
    cameraZoom,
}

/// <summary>Moves the camera: one finger drags, two fingers or the wheel zoom. Touches that begin on the interface are ignored.</summary>
public sealed partial class CameraController
{
    /// <summary>The share by which a step of the wheel zooms, and the share of the rest that the zoom covers per second.</summary>
    const float WheelStep = 0.12f, WheelPace = 14;

    /// <summary>World units per pixel at the closest zoom. Negative, so that the map moves with the finger.</summary>
    public float cameraSpeedMult = -0.025f;

    public float cameraZoomMult = 0.1f;
    public float zoomJumpSpeedMult = 20, zoomJumpSpeedMin = 1;

    /// <summary>The share of the speed that is left while the map glides on after a drag.</summary>
    public Curve smoothStopSpeedCurve = new(new CurveKey(0, 1, Out: -2.5f), new CurveKey(1, 0));

    public float smoothStopDuration = 0.8f;

    /// <summary>The longest step of a drag in world units, and the top speed of soft following.</summary>
    public float maxSpeed = 7;

    readonly List<SceneObject> _hits = [];
    InputState _state;
    Pointer? _firstFinger;
    Vector2 _pointer, _glideSpeed;
    float _pinch, _wheelLeft;
    float? _glided;

    /// <summary>Raised when one finger touches the map, drags it, and lets go. Passes the point of the world under the finger.</summary>
    public event Action<Vector3>? OnMouseButtonDown, OnOneTouch, OnDetouch;

    /// <summary>Raised when a drag turns into a pinch.</summary>
    public event Action? OnZoom;

    /// <summary>Whether the current touch began on the user interface.</summary>
    public bool IsUIClick { get; private set; }

    void LetGo() => _state = InputState.nothing;

    Vector3 WorldAt(Vector2 pixel) => PlayerCamera.ScreenToWorld(new Vector3(pixel, Object.WorldPosition.Z));

    void ReadFingers()
    {
        var fingers = Pointers.Current.Fingers;
        var first = fingers.Count > 0 ? fingers[0] : null;
        if (first is null || _firstFinger is null) IsUIClick = first?.Target != null;
        if (first != _firstFinger && first != null) _pointer = first.At;
        _firstFinger = first;
        if (!IsUseCamera || IsFocusing || _popups?.ActivePopup != null)
        {
            (_state, _glideSpeed, _glided, _wheelLeft) = (InputState.nothing, Vector2.Zero, null, 0);
            return;
        }
        var count = IsUIClick ? 0 : fingers.Count;
        if (count == 1) OneFinger(first!.At);
        else if (count == 2) TwoFingers(Vector2.Distance(first!.At, fingers[1].At));
        else _pinch = 0;            // Of three fingers, the two that remain may be another pair.
        if (_state != InputState.nothing)
        {
            StopFollowing();
            if (count > 0) return;
            LetGo();
            _glided = smoothStopDuration > 0 ? 0 : null;
            Events.Tell(OnDetouch, WorldAt(_pointer));
        }
        Glide();
        if (!IsZooming && !Wheel()) SpringBack();
    }

    void OneFinger(Vector2 at)
    {
        var (before, moved) = (_state, at - _pointer);
        (_state, _pointer, _glideSpeed) = (InputState.cameraMove, at, Vector2.Zero);
        if (before == InputState.nothing) Events.Tell(OnMouseButtonDown, WorldAt(at));
        if (before != InputState.cameraMove) return;
        Events.Tell(OnOneTouch, WorldAt(at));
        var step = AtMost(InBounds(Position + moved * (Zoom * cameraSpeedMult / MinZoom)) - Position, maxSpeed);
        if (Time.UnscaledDelta > 0) _glideSpeed = step / Time.UnscaledDelta;
        if (step.LengthSquared() >= 1e-10f) MoveTo(Position + step);
    }

    void TwoFingers(float distance)
    {
        if (_state == InputState.cameraMove) Events.Tell(OnZoom);
        if (_state == InputState.cameraZoom && _pinch > 0)
        {
            Zoom = Limited(Zoom - cameraZoomMult * (distance - _pinch), zoomBoundOffset);
            MoveTo(Position);
        }
        (_state, _pinch, _glideSpeed) = (InputState.cameraZoom, distance, Vector2.Zero);
    }

    /// <summary>Zooms over a few frames around the point under the mouse. Returns false when there is nothing left to zoom.</summary>
    bool Wheel()
    {
        if (Input.Wheel != 0)
        {
            Pointers.Hits(Input.Pointer, _hits);
            if (_hits.Count == 0) _wheelLeft -= Input.Wheel * WheelStep;
            _hits.Clear();
        }
        if (MathF.Abs(_wheelLeft) < 0.002f) return false;
        var step = _wheelLeft * (1 - MathF.Exp(-WheelPace * Time.UnscaledDelta));
        _wheelLeft -= step;
        var held = WorldAt(Input.Pointer);
        Zoom = Limited(Zoom * MathF.Exp(step), zoomBoundOffset);
        MoveTo(Position + (held - WorldAt(Input.Pointer)).AsVector2());
        return true;
    }

    void Glide()
    {
        if (_glided + Time.UnscaledDelta is not { } seconds) return;
        MoveTo(Position + _glideSpeed * Time.UnscaledDelta * smoothStopSpeedCurve.At(MathF.Min(1, seconds / smoothStopDuration)));
        _glided = seconds < smoothStopDuration ? seconds : null;
    }

    void SpringBack()
    {
        var over = Zoom - Limited(Zoom);
        if (over == 0) return;
        var pull = MathF.Min(MathF.Abs(over), zoomBoundOffset);
        var step = Time.UnscaledDelta * MathF.Max(zoomJumpSpeedMult * pull * pull, zoomJumpSpeedMin);
        Zoom = over > 0 ? MathF.Max(Zoom - step, MaxZoom) : MathF.Min(Zoom + step, MinZoom);
        MoveTo(Position);
    }

    static Vector2 AtMost(Vector2 way, float length) => way.Length() > length ? Vector2.Normalize(way) * length : way;
}
