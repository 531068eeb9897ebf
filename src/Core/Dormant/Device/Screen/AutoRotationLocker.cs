using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Keeps the picture as the device is held right now.</summary>
public static class AutoRotationLocker
{
    static IRotation Rotation => Game.Current.Devices.Rotation;

    /// <summary>A device that lies flat keeps what it has.</summary>
    public static void Lock()
    {
        if (Rotation.Held is >= DeviceOrientation.Portrait and <= DeviceOrientation.LandscapeRight and var held) Rotation.Fixed = held;
    }

    public static void Release() => Rotation.Fixed = DeviceOrientation.Unknown;
}
