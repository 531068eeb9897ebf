namespace Spindrift.Engine;

/// <summary>A named record of settings that many share. The <see cref="Resources"/> hold those that are built in.</summary>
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
