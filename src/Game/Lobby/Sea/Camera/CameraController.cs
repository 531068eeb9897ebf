using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>
/// Moves the camera on its object across the lobby's map, and keeps it within the map. A zoom value is half the visible height in world
/// units. Does nothing before <see cref="Init"/>.
/// </summary>
public sealed partial class CameraController : Component, ISceneComponent, ICameraControl
{
    public float defaultMinZoom = 2.8f, defaultMaxZoom = 10.7f;
    public ScreenOverrideZoomSettings[] zoomOverrideSettings = [];

    /// <summary>The zoom at the start, in percent between the limits.</summary>
    public float defaultZoom = 50;

    /// <summary>How far a pinch may zoom beyond the limits, in world units.</summary>
    public float zoomBoundOffset = 0.5f;

    readonly HashSet<object> _forbidCallers = new(ReferenceEqualityComparer.Instance);
    IPopupManager? _popups;
    IDialoguesModule? _dialogues;
    Vector2 _mapLow, _mapHigh, _lowest, _highest;
    (int Width, int Height) _window;
    bool _isInited, _hasViewChanged;

    /// <summary>Raised at most once per frame, when the view has changed.</summary>
    public event Action<Rect>? OnCameraPosChanged;

    public Camera PlayerCamera => field = field.Live() ?? Object.Get<Camera>()!;

    public float MinZoom { get; private set; }

    public float MaxZoom { get; private set; }

    public bool IsUseCamera => _forbidCallers.Count == 0;

    /// <summary>The visible part of the world.</summary>
    public Rect View => Rect.Around([Position - HalfView, Position + HalfView]);

    Vector2 HalfView => new(Zoom * PlayerCamera.Aspect, Zoom);

    Vector2 Position { get => Object.WorldPosition.AsVector2(); set => Object.WorldPosition = new Vector3(value, Object.WorldPosition.Z); }

    float Zoom
    {
        get => PlayerCamera.HalfHeight;
        set
        {
            PlayerCamera.HalfHeight = value;
            CalcBounds();
        }
    }

    public void ForbidCameraControl(object caller) => _forbidCallers.Add(caller);

    public void AllowCameraControl(object caller) => _forbidCallers.Remove(caller);

    /// <summary>Starts the camera. Must be called after the fragments of the map have registered.</summary>
    public void Init()
    {
        Resolver.Need<LobbyMapController>().CalculateBorders(out var leftTop, out var rightBottom, out var extents);
        if (_dialogues is null) (_dialogues = Resolver.Need<IDialoguesModule>()).ConversationStarted += LetGo;
        _mapLow = new Vector2(leftTop.X - extents, rightBottom.Y - extents);
        _mapHigh = new Vector2(rightBottom.X + extents, leftTop.Y + extents);
        FitWindow();
        _isInited = true;
        TrySetPercentZoom(defaultZoom);
    }

    /// <summary>Calculates the zoom limits for the current screen.</summary>
    public void SetCurrentZoom()
    {
        (MinZoom, MaxZoom) = (defaultMinZoom, defaultMaxZoom);
        if (D.I<DeviceStatus>() is not { } device) return;
        var fitting = zoomOverrideSettings.Where(entry => device.ScreenSizeInInches >= entry.minScreenSize - 0.01f);
        if (fitting.MaxBy(static entry => entry.minScreenSize) is { } best) (MinZoom, MaxZoom) = (best.minZoom, best.maxZoom);
        var widest = (MathF.Abs(_mapLow.X) + MathF.Abs(_mapHigh.X)) / 2 / PlayerCamera.Aspect - zoomBoundOffset;
        MaxZoom = MathF.Min(MaxZoom, MathF.Max(widest, 2 * zoomBoundOffset));
        MinZoom = MathF.Min(MinZoom, MaxZoom);
    }

    /// <summary>Calculates where the centre of the camera may be at the current zoom.</summary>
    public void CalcBounds() => (_lowest, _highest) = (_mapLow + HalfView, _mapHigh - HalfView);

    public void InternalCameraPosChanged() => _hasViewChanged = true;

    protected override void Wake()
    {
        SceneComponentProvider.RegisterComponent(typeof(CameraController), this);
        SceneComponentProvider.RegisterComponent(typeof(ICameraControl), this);
        _popups = D.I<IPopupManager>();
        (MinZoom, MaxZoom) = (defaultMinZoom, defaultMaxZoom);
    }

    protected override void Update()
    {
        if (!_isInited) return;
        if (_window != (Screen.Width, Screen.Height)) FitWindow();
        if (CurrentFollowTarget.Live() is { } target) FollowStep(target);
        ReadFingers();
    }

    protected override void LateUpdate()
    {
        if (!_isInited || !_hasViewChanged) return;
        _hasViewChanged = false;
        Events.Tell(OnCameraPosChanged, View);
    }

    /// <summary>Marks all moves as ended, since their routines stop with the object.</summary>
    protected override void Disable() => IsFocusing = IsZooming = false;

    protected override void Destroyed() => _dialogues?.ConversationStarted -= LetGo;

    void FitWindow()
    {
        _window = (Screen.Width, Screen.Height);
        if (Screen.Width <= 0 || Screen.Height <= 0) return;
        SetCurrentZoom();
        Zoom = Limited(Zoom);
        MoveTo(Position);
    }

    float Limited(float zoom, float beyond = 0) => MathF.Max(MinZoom - beyond, MathF.Min(zoom, MaxZoom + beyond));

    /// <summary>The nearest allowed position. On a map that is smaller than the view, the lower limits count.</summary>
    Vector2 InBounds(Vector2 place) => Vector2.Max(_lowest, Vector2.Min(place, _highest));

    void MoveTo(Vector2 place) => (Position, _hasViewChanged) = (InBounds(place), true);
}
