namespace Spindrift.Dormant;

/// <summary>Makes the device vibrate when called by a button or a clip: <c>clip.Calls(0.5f, "Vibrate", 40L)</c>.</summary>
public sealed class DeviceVibrationComponent : Component
{
    public void Vibrate(long milliseconds) => VibrationController.Vibrate(milliseconds);
}
