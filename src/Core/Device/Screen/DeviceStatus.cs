using System.Collections;
using System.Globalization;
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>The orientation that the game keeps on screens too small for the other one.</summary>
public enum DeviceStatusBlockMode
{
    None = 0,
    Portrait = 1,
    Landscape = 2,
}

/// <summary>The proportions of a screen in landscape.</summary>
public enum AspectRatioSupport
{
    Aspect3by2 = 0,
    Aspect16by9 = 1,
    Aspect16by10 = 2,
    Unsupported = 3,
}

/// <summary>
/// Knows the screen and how the device is held, reports changes, and can keep the picture from
/// turning. The registry finds it by its class when it is on the registry's own object.
/// </summary>
public sealed class DeviceStatus : Component
{
    const float AspectEps = 0.08f, Ar32 = 1.5f, Ar169 = 1.777f, Ar1610 = 1.6f, ToastSeconds = 8;

    // The game is made for upright screens.
    DeviceStatusBlockMode _mode = DeviceStatusBlockMode.Portrait;

    /// <summary>Raised with the new width and height in pixels.</summary>
    public event Action<Vector2>? OnResolutionChange;

    /// <summary>Raised when the device is turned. Laying it flat does not count.</summary>
    public event Action<DeviceOrientation>? OnOrientationChange;

    public Vector2 Resolution { get; private set; }

    public DeviceOrientation Orientation { get; private set; }

    public bool IsRotationLock { get; private set; }

    /// <summary>The diagonal of the screen.</summary>
    public float ScreenSizeInInches { get; private set; }

    /// <summary>Whether the picture never turns on this screen.</summary>
    public bool IsRotationForbidden { get; private set; }

    public AspectRatioSupport AspectRatio { get; private set; }

    /// <summary>Width divided by height.</summary>
    public float AspectRatioFloat { get; private set; }

    static Vector2 ScreenSize => new(Screen.Width, Screen.Height);

    /// <summary>
    /// Sets which screens keep to one orientation: those up to a size in inches. For landscape a
    /// size of 0 means all screens, for portrait none. Before this call every screen may turn.
    /// </summary>
    public void Init(DeviceStatusBlockMode blockMode, float minScreenSize, bool logAsToast)
    {
        _mode = blockMode;
        IsRotationLock = IsRotationForbidden = false;
        Measure();
        Orientation = Game.Devices.Rotation.Held;
        var line = string.Create(CultureInfo.InvariantCulture, $"Screen size {Resolution.X}x{Resolution.Y}: {ScreenSizeInInches} inches.");
        Log.Info(line);
        if (logAsToast) Toast.Log(line, Toast.LogLevel.Debug, ToastSeconds);
        if (blockMode == DeviceStatusBlockMode.Landscape && (minScreenSize == 0 || minScreenSize >= ScreenSizeInInches))
        {
            Forbid();
            Game.Devices.Rotation.Fixed = DeviceOrientation.Unknown;
        }
        else if (blockMode == DeviceStatusBlockMode.Portrait && minScreenSize >= ScreenSizeInInches)
        {
            Forbid();
            Run(FixPortrait());
        }
    }

    public void LockRotation()
    {
        IsRotationLock = true;
        Allow(portrait: _mode == DeviceStatusBlockMode.Portrait, landscape: _mode != DeviceStatusBlockMode.Portrait);
    }

    public void UnlockRotation()
    {
        if (IsRotationForbidden) return;
        IsRotationLock = false;
        Allow(portrait: true, landscape: true);
    }

    public bool AspectRationHigherThan(AspectRatioSupport support) => support switch
    {
        AspectRatioSupport.Aspect3by2 => AspectRatioFloat - AspectEps > Ar32,
        AspectRatioSupport.Aspect16by9 => AspectRatioFloat - AspectEps > Ar169,
        AspectRatioSupport.Aspect16by10 => AspectRatioFloat - AspectEps > Ar1610,
        _ => false,
    };

    /// <summary>Measures the screen again and returns its proportions.</summary>
    public AspectRatioSupport GetAspectRatio()
    {
        AspectRatioFloat = ScreenSize.X / ScreenSize.Y;
        return Is(Ar32) ? AspectRatioSupport.Aspect3by2
            : Is(Ar169) ? AspectRatioSupport.Aspect16by9
            : Is(Ar1610) ? AspectRatioSupport.Aspect16by10
            : AspectRatioSupport.Unsupported;

        bool Is(float ratio) => AspectRatioFloat > ratio - AspectEps && AspectRatioFloat < ratio + AspectEps;
    }

    public float GetScreenSizeInInches() => ScreenSize.Length() / Screen.DotsPerInch;

    protected override void Wake()
    {
        Measure();
        Orientation = Game.Devices.Rotation.Held;
    }

    protected override void Update()
    {
        if (ScreenSize != Resolution)
        {
            Measure();
            Events.Tell(OnResolutionChange, Resolution);
        }
        var held = Game.Devices.Rotation.Held;
        if (held == Orientation || held is DeviceOrientation.Unknown or DeviceOrientation.FaceUp or DeviceOrientation.FaceDown) return;
        Orientation = held;
        Events.Tell(OnOrientationChange, held);
    }

    void Measure()
    {
        Resolution = ScreenSize;
        AspectRatio = GetAspectRatio();
        ScreenSizeInInches = GetScreenSizeInInches();
    }

    void Forbid()
    {
        IsRotationForbidden = true;
        LockRotation();
    }

    void Allow(bool portrait, bool landscape) =>
        (Game.Devices.Rotation.AllowsPortrait, Game.Devices.Rotation.AllowsLandscape) = (portrait, landscape);

    IEnumerator FixPortrait()
    {
        yield return Wait.RealSeconds(1);
        Game.Devices.Rotation.Fixed = DeviceOrientation.Portrait;
    }
}
