namespace Spindrift.Framework;

/// <summary>The ways to fly, by name. A feature may add its own.</summary>
public sealed class FlyingRewardParametersPresetsContainer : SettingsAsset
{
    public List<FlyingRewardParametersPreset> presets = [];

    /// <summary>The first of that name. All share it: change a copy, made by <c>with</c>.</summary>
    public FlyingRewardParametersPreset? GetPreset(string? presetName) => presets.Find(preset => preset.presetName == presetName);
}
