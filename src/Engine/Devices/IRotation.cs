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

/// <summary>How a phone is held, and how its picture turns with it.</summary>
public interface IRotation
{
    DeviceOrientation Held { get; }

    /// <summary>The one orientation that the picture keeps; unknown lets it turn.</summary>
    DeviceOrientation Fixed { get; set; }

    /// <summary>Whether the picture may turn to this orientation by itself.</summary>
    bool AllowsPortrait { get; set; }

    bool AllowsLandscape { get; set; }
}

/// <summary>For devices that don't turn: the settings have no effect.</summary>
public sealed class NoRotation : IRotation
{
    public DeviceOrientation Held { get; set; }

    public DeviceOrientation Fixed { get; set; }

    public bool AllowsPortrait { get; set; } = true;

    public bool AllowsLandscape { get; set; } = true;
}
