namespace Spindrift.Core;

/// <summary>Names an asset inside a content bundle. A bundle name with a "." ends in a quality variant.</summary>
public sealed class PathAndBundleNamePair
{
    public string guid = "";
    public string shortName = "";
    public string fullPath = "";
    public string assetBundleName = "";

    public PathAndBundleNamePair() { }

    public PathAndBundleNamePair(PathAndBundleNamePair p) : this(p.shortName, p.fullPath, p.assetBundleName) { }

    public PathAndBundleNamePair(string shortName, string fullPath, string assetBundleName)
    {
        this.shortName = shortName;
        this.fullPath = fullPath;
        this.assetBundleName = assetBundleName;
    }

    public override string ToString() => $"PathAndBundleNamePair: {shortName} ({assetBundleName}:{fullPath})";
}
