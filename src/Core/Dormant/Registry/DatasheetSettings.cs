using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Says which content bundle contains the settings of a type. It is built in under the type's name followed by "Settings".
/// </summary>
public class DatasheetSettings : SettingsAsset
{
    public PathAndBundleNamePair? link;

    /// <summary>The folder of the linked asset; empty when there is none.</summary>
    public string Path => link?.fullPath is { } path && path.LastIndexOf('/') is > 0 and var end ? path[..end] : "";

    public static DatasheetSettings? GetSettings(Type type) => Resources.Load<DatasheetSettings>($"{type.Name}Settings");

    /// <summary>The path of the settings in the content project.</summary>
    public static string GetSettingsAssetName(Type type) => $"Assets/Resources/{type.Name}Settings.asset";
}
