using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>A single value as a settings asset.</summary>
public class DSValue<T> : SettingsAsset
{
    public T? Value;
}

public sealed class StringDSValue : DSValue<string>;
