namespace Spindrift.Engine;

/// <summary>A named record of settings that many share. It can be found among the <see cref="Resources"/>, made, copied and destroyed.</summary>
public abstract class SettingsAsset : EngineObject
{
    public string Name { get; set; } = "";

    public override string ToString() => Name;
}

public static class SettingsAssets
{
    /// <summary>A working copy: nested lists and records become its own, other assets stay shared.</summary>
    public static T Copy<T>(this T asset) where T : SettingsAsset => Copier.Record(asset);
}
