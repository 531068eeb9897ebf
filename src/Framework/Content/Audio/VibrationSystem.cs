namespace Spindrift.Framework;

/// <summary>Lets the device tremble as long as the player wants that. Devices without a vibrator stay still.</summary>
public sealed class VibrationSystem(Func<bool> isWanted) : IVibrationSystem
{
    public void PlayVibration(VibrationPresetType preset)
    {
        var milliseconds = preset switch
        {
            VibrationPresetType.None => 0,
            VibrationPresetType.Selection or VibrationPresetType.RigidImpact => 10,
            VibrationPresetType.LightImpact or VibrationPresetType.SoftImpact => 20,
            VibrationPresetType.MediumImpact or VibrationPresetType.Success => 35,
            _ => 60,
        };
        if (milliseconds > 0 && isWanted()) Game.Current.Devices.Machine.Vibrate(milliseconds);
    }
}
