namespace Spindrift.Framework;

/// <summary>Vibrates by preset, which names a meaning or strength instead of a length.</summary>
public sealed class VibrationSystem : IVibrationSystem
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
        if (milliseconds > 0) VibrationController.Vibrate(milliseconds);
    }
}
