/*
 * Compares the live window size and device hold with the stored ones once per frame, in
 * LateUpdate, and raises events for what differs. Shape and aspect ratio are computed from the
 * stored size, so they change together with it and not in the middle of a frame.
 */
using System.Numerics;

namespace Spindrift.PublisherSdk;

/// <summary>The window's shape, and how the device is held.</summary>
public interface IScreenOrientationService
{
    event Action<ScreenShape>? OnOrientationChanged;

    event Action<DeviceOrientation>? OnPlinthOrientationChanged;

    event Action<Vector2>? OnScreenSizeChanged;

    event Action<float>? AspectChanged;

    ScreenShape CurrentOrientation { get; }

    DeviceOrientation CurrentPlinthOrientation { get; }

    Vector2 ScreenSize { get; }

    /// <summary>Width divided by height.</summary>
    float AspectRatio { get; }
}

/// <summary>The shape of the window. A square counts as landscape.</summary>
public enum ScreenShape
{
    Portrait,
    Landscape,
}

sealed class ScreenOrientationService : Component, IScreenOrientationService
{
    public event Action<ScreenShape>? OnOrientationChanged;

    public event Action<DeviceOrientation>? OnPlinthOrientationChanged;

    public event Action<Vector2>? OnScreenSizeChanged;

    public event Action<float>? AspectChanged;

    public ScreenShape CurrentOrientation => ScreenSize.X >= ScreenSize.Y ? ScreenShape.Landscape : ScreenShape.Portrait;

    public DeviceOrientation CurrentPlinthOrientation { get; private set; } = Held;

    public Vector2 ScreenSize { get; private set; } = Size;

    public float AspectRatio => ScreenSize.X / ScreenSize.Y;

    static DeviceOrientation Held => Game.Current.Devices.Rotation.Held;

    static Vector2 Size => new(Screen.Width, Screen.Height);

    protected override void LateUpdate()
    {
        // The property is assigned while the argument is evaluated, so a listener that reads it
        // already gets the new value.
        if (Held != CurrentPlinthOrientation) Events.Tell(OnPlinthOrientationChanged, CurrentPlinthOrientation = Held);
        if (Size == ScreenSize) return;
        // The shape derives from ScreenSize, so it must be read before the assignment below. Going
        // from 1080x1920 to 1920x1080 raises all three events; going from 1920x1080 to 1280x720
        // keeps the shape and raises just the size and aspect events.
        var before = CurrentOrientation;
        ScreenSize = Size;
        if (CurrentOrientation != before) Events.Tell(OnOrientationChanged, CurrentOrientation);
        Events.Tell(OnScreenSizeChanged, ScreenSize);
        Events.Tell(AspectChanged, AspectRatio);
    }
}
