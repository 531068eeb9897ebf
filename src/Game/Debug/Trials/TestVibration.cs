/*
 * Passes each call on to the vibration system with the preset of the same name. The system is
 * looked up once, in Start, and kept for all later calls. Before that the methods do nothing.
 */
namespace Spindrift.DebugTools;

/// <summary>Has a method for each kind of vibration, to be called by buttons.</summary>
public sealed class TestVibration : Component
{
    IVibrationSystem? _system;

    public void Selection() => _system?.PlayVibration(VibrationPresetType.Selection);

    public void Success() => _system?.PlayVibration(VibrationPresetType.Success);

    public void Warning() => _system?.PlayVibration(VibrationPresetType.Warning);

    public void Failure() => _system?.PlayVibration(VibrationPresetType.Failure);

    public void LightImpact() => _system?.PlayVibration(VibrationPresetType.LightImpact);

    public void MediumImpact() => _system?.PlayVibration(VibrationPresetType.MediumImpact);

    public void HeavyImpact() => _system?.PlayVibration(VibrationPresetType.HeavyImpact);

    public void RigidImpact() => _system?.PlayVibration(VibrationPresetType.RigidImpact);

    public void SoftImpact() => _system?.PlayVibration(VibrationPresetType.SoftImpact);

    /// <summary>
    /// Find may return null, and then the field stays null and the buttons have no effect instead
    /// of failing.
    /// </summary>
    protected override void Start() => _system = Resolver.Find<IVibrationSystem>();
}
