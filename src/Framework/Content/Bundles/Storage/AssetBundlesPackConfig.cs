namespace Spindrift.Framework;

/// <summary>Which asset pack of a store carries which bundle or package.</summary>
public sealed class AssetBundlesPackConfig
{
    public sealed class PackConfigItem
    {
        public string packName = "", assetBundleName = "";
    }

    public PackConfigItem[] packs = [];

    public string? GetPackForBundle(string bundleName) => Array.Find(packs, item => item.assetBundleName == bundleName)?.packName;
}
