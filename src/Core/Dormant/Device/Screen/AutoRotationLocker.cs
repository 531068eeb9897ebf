using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Keeps the picture in the orientation in which the device is held now.</summary>
public static class AutoRotationLocker
{
    static IRotation Rotation => Game.Current.Devices.Rotation;

    /// <summary>Stops the picture from turning. On a device that lies flat nothing changes.</summary>
    public static void Lock()
    {
        if (Rotation.Held is >= DeviceOrientation.Portrait and <= DeviceOrientation.LandscapeRight and var held) Rotation.Fixed = held;
    }

    public static void Release() => Rotation.Fixed = DeviceOrientation.Unknown;
}
