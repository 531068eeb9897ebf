namespace Spindrift.Dormant;

/// <summary>
/// Reads links to assets from parameter documents: short name, path and bundle, as a list or as members "s", "f" and "b".
/// </summary>
public static class PathAndBundleNamePairExtensions
{
    public static PathAndBundleNamePair FromGameParameters(GameParametersCollection link) => new(link[0], link[1], link[2]);

    public static PathAndBundleNamePair FromJson(JSONArray link) => FromGameParameters(new GameParametersCollection(link));

    public static PathAndBundleNamePair FromJson(JSONClass link) =>
        new(link.TextAt("s") ?? "", link.TextAt("f") ?? "", link.TextAt("b") ?? "");
}
