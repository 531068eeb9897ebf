/*
 * Computes, writes and reads the table at the start of a package: a count, then one position for
 * each bundle. The packer writes it before the bundles, and reads it to find them again.
 */
namespace Spindrift.Framework;

/// <summary>The beginning of a package: the number of its bundles, and their positions.</summary>
public sealed class AssetBundlePackageHeader
{
    /// <summary>Position of each bundle's header, from the start of the package.</summary>
    public readonly long[] offsets;

    public AssetBundlePackageHeader(IReadOnlyList<AssetBundleHeader> bundleHeaders) : this(bundleHeaders.Count)
    {
        // The first bundle follows the table: with two bundles at 4 + 2 * 8 = 20. If its header
        // takes 60 bytes and its data 100, the second is at 180.
        var at = sizeof(int) + (long)sizeof(long) * offsets.Length;
        for (var i = 0; i < offsets.Length; i++)
        {
            offsets[i] = at;
            at += bundleHeaders[i].HeaderByteCount + bundleHeaders[i].length;
        }
    }

    AssetBundlePackageHeader(int count) => offsets = new long[count];

    public static AssetBundlePackageHeader ReadFromStream(BinaryReader reader)
    {
        var count = reader.ReadInt32();
        var left = reader.BaseStream.Length - reader.BaseStream.Position;
        // Checked before the array is created, so that a damaged count cannot demand a huge one.
        if (count < 0 || count > left / sizeof(long)) throw new InvalidDataException($"A package cannot hold {count} bundles");
        var header = new AssetBundlePackageHeader(count);
        for (var i = 0; i < count; i++) header.offsets[i] = reader.ReadInt64();
        return header;
    }

    public void WriteToStream(BinaryWriter writer)
    {
        writer.Write(offsets.Length);
        foreach (var offset in offsets) writer.Write(offset);
    }
}
