namespace Spindrift.Engine;

/// <summary>A named record of settings, shared by everything that uses it. The built-in ones are in the <see cref="Resources"/>.</summary>
public abstract class SettingsAsset : EngineObject
{
    public string Name { get; set; } = "";

    public override string ToString() => Name;
}
