namespace Spindrift.Framework;

/// <summary>The flight presets by name. Features may add their own.</summary>
public sealed class FlyingRewardParametersPresetsContainer : SettingsAsset
{
    public List<FlyingRewardParametersPreset> presets = [];

    /// <summary>Returns the first preset of a name. It is shared, so change only a copy, made with <c>with</c>.</summary>
    public FlyingRewardParametersPreset? GetPreset(string? presetName) => presets.Find(preset => preset.presetName == presetName);
}
