using System.Globalization;

namespace Spindrift.Framework;

/// <summary>The bundle files that a build has produced.</summary>
public sealed class AssetBundlesMap
{
    /// <summary>A file with a bundle or a package of them.</summary>
    public sealed class BundleDescr
    {
        public string bundleName = "", hash = "";

        /// <summary>The file's path on the server, without a leading slash.</summary>
        public string serverUrlPath = "";

        /// <summary>The file's name on the player's machine.</summary>
        public string fullName = "";

        /// <summary>Checksum of the whole file, as eight upper-case hexadecimal digits.</summary>
        public string crc = "";

        public int length;

        public string[] packedBundles = [];

        public BundleDescr() { }

        public BundleDescr(string bundleName, string hash, string serverUrlPath, string crc, int length, string[] packedBundles)
        {
            (this.bundleName, this.hash, this.serverUrlPath, this.crc) = (bundleName, hash, serverUrlPath, crc);
            (this.length, this.packedBundles, fullName) = (length, packedBundles, $"{bundleName}_{hash}");
        }

        public bool IsBundlePackage => packedBundles.Length > 0;
    }

    public string createdStr = DateTimeProvider.Now.ToString("s", CultureInfo.InvariantCulture);

    public string platform = "";

    public List<BundleDescr> bundles = [];

    public IReadOnlyList<BundleDescr> Bundles => bundles;

    public DateTime created
    {
        get => DateTime.Parse(createdStr, CultureInfo.InvariantCulture);
        set => createdStr = value.ToString("s", CultureInfo.InvariantCulture);
    }

    /// <summary>The hashes of all bundles, collected on first use. Later changes of the list have no effect.</summary>
    public IReadOnlySet<UInt128> HashSet =>
        field ??= bundles.Select(static b => UInt128.Parse(b.hash, NumberStyles.HexNumber, CultureInfo.InvariantCulture)).ToHashSet();

    /// <inheritdoc cref="HashSet"/>
    public IReadOnlySet<string> FullNamesSet => field ??= bundles.Select(static b => b.fullName).ToHashSet();

    public BundleDescr? GetFirst(string? name)
    {
        foreach (var bundle in bundles)
            if (bundle.bundleName == name) return bundle;
        return null;
    }

    public BundleDescr? GetBundleSource(string name, string hash, string crc) =>
        bundles.Find(b => b.bundleName == name && b.hash == hash && b.crc == crc);
}
