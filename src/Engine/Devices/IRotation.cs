namespace Spindrift.Engine;

public enum DeviceOrientation
{
    Unknown = 0,
    Portrait = 1,
    PortraitUpsideDown = 2,
    LandscapeLeft = 3,
    LandscapeRight = 4,
    FaceUp = 5,
    FaceDown = 6,
}

/// <summary>How a phone is held, and how its picture turns along.</summary>
public interface IRotation
{
    DeviceOrientation Held { get; }

    /// <summary>Keeps the picture in one orientation; unknown lets it turn.</summary>
    DeviceOrientation Fixed { get; set; }

    /// <summary>Where it may turn by itself.</summary>
    bool AllowsPortrait { get; set; }

    bool AllowsLandscape { get; set; }
}

/// <summary>For devices that nobody turns: whatever is asked for has no effect.</summary>
public sealed class NoRotation : IRotation
{
    public DeviceOrientation Held { get; set; }

    public DeviceOrientation Fixed { get; set; }

    public bool AllowsPortrait { get; set; } = true;

    public bool AllowsLandscape { get; set; } = true;
}
