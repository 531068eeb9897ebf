namespace Spindrift.Dormant;

/// <summary>Lets a button or a clip make the device tremble: <c>clip.Calls(0.5f, "Vibrate", 40L)</c>.</summary>
public sealed class DeviceVibrationComponent : Component
{
    public void Vibrate(long milliseconds) => VibrationController.Vibrate(milliseconds);
}
