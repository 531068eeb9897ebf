namespace Spindrift.Framework;

/// <summary>Lists which asset pack of a store contains which bundle or package.</summary>
public sealed class AssetBundlesPackConfig
{
    public sealed class PackConfigItem
    {
        public string packName = "", assetBundleName = "";
    }

    public PackConfigItem[] packs = [];

    public string? GetPackForBundle(string bundleName) => Array.Find(packs, item => item.assetBundleName == bundleName)?.packName;
}
