using Spindrift.Engine;

namespace Spindrift.Dormant;

public static class SettingsAssets
{
    /// <summary>An independent copy: nested lists and records are copied too, other assets stay shared.</summary>
    public static T Copy<T>(this T asset) where T : SettingsAsset => Copier.Record(asset);
}
