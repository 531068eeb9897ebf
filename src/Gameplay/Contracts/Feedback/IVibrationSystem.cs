/*
 * Plays vibrations that callers pick by preset.
 */
namespace Spindrift.Gameplay;

public interface IVibrationSystem
{
    void PlayVibration(VibrationPresetType preset);
}

public enum VibrationPresetType
{
    /// <summary>
    /// Is not 0, so an unset field of this type holds Selection, not None.
    /// </summary>
    None = -1,
    Selection = 0,
    Success = 1,
    Warning = 2,
    Failure = 3,
    LightImpact = 4,
    MediumImpact = 5,
    HeavyImpact = 6,
    RigidImpact = 7,
    SoftImpact = 8,
}
