/*
 * Joins bundle files into one package and splits such a package into files again. Packing reads
 * the files twice, first for lengths and checksums, then for the data, because the position table
 * and headers precede the data. Unpacking follows the table from bundle to bundle and checks each
 * checksum while writing. Both directions use Copy and its one buffer.
 */
using System.IO.Hashing;

namespace Spindrift.Framework;

/// <summary>
/// Packs the files of small bundles into a package, and unpacks them. An unpacked bundle gets its final name, NAME_HASH, only when it is
/// complete and its CRC is right. A damaged package throws; bundles before the damage are kept. Safe on any thread.
/// </summary>
public sealed class AssetBundlePackagePacker
{
    public const int BUFFER_SIZE = 81920;

    /// <summary>
    /// Shared by all copying of this instance, so one instance must do only one job at a time.
    /// </summary>
    readonly byte[] _buffer = new byte[BUFFER_SIZE];

    /// <summary>Formats a CRC as eight upper-case hexadecimal digits, most significant first.</summary>
    public static string TextOf(Crc32 crc) => $"{crc.GetCurrentHashAsUInt32():X8}";

    /// <param name="bundlePaths">Files named after their bundles.</param>
    public void PackBundles(IReadOnlyList<string> bundlePaths, string savePath, BundleManifest manifest)
    {
        // ToList completes this first pass before the output is created; Stream.Null discards the
        // data, as only the CRC is wanted.
        var headers = bundlePaths.Select(path =>
        {
            using var file = File.OpenRead(path);
            var name = Path.GetFileName(path);
            return new AssetBundleHeader(name, file.Length, manifest.GetHash(name), Copy(file, Stream.Null, file.Length));
        }).ToList();
        using var writer = new BinaryWriter(File.Create(savePath));
        new AssetBundlePackageHeader(headers).WriteToStream(writer);
        // The order must be that of the headers above, from which the positions were computed.
        foreach (var (path, header) in bundlePaths.Zip(headers))
        {
            header.WriteToStream(writer);
            using var file = File.OpenRead(path);
            // Copies exactly the length in the header, or the later positions would be wrong. A
            // file that has become shorter throws.
            Copy(file, writer.BaseStream, header.length);
        }
    }

    public void UnpackBundles(string packagePath, string savePath, string? packageName = null)
    {
        // The name serves only for messages.
        packageName ??= Path.GetFileName(packagePath);
        DebugConsole.Log($"Unpacking bundle package {packageName}");
        Unpack(new AssetLocation(packagePath), savePath, packageName);
    }

    public void UnpackBundles(AssetLocation location, string savePath, string packageName)
    {
        DebugConsole.Log($"Unpacking bundle package from AssetLocation {packageName} path = {location.Path} offset = {location.Offset}");
        Unpack(location, savePath, packageName);
    }

    void Unpack(AssetLocation location, string savePath, string packageName)
    {
        using var reader = new BinaryReader(File.OpenRead(location.Path));
        var file = reader.BaseStream;
        // The package may lie inside a larger file, so it need not begin at 0.
        file.Position = location.Offset;
        foreach (var offset in AssetBundlePackageHeader.ReadFromStream(reader).offsets)
        {
            if (offset < 0 || offset > file.Length) throw new InvalidDataException($"{packageName} has no bundle at {offset}");
            // Positions count from the package's start: 20 in a package at 1000 means 1020 in the
            // file.
            file.Position = location.Offset + offset;
            WriteBundleToFile(AssetBundleHeader.ReadFromStream(reader), reader, savePath);
        }
        DebugConsole.Log($"Unpacking bundle package is finished {packageName}");
    }

    void WriteBundleToFile(AssetBundleHeader header, BinaryReader reader, string savePath)
    {
        DebugConsole.Log($"Unpacking bundle {header.assetBundleName} length {header.length} hash {header.hash} crc {header.crc}");
        var name = $"{header.assetBundleName}_{header.hash}";
        // The name comes from the package and becomes part of a path. A name such as a/b would
        // lead out of savePath's own level.
        if (name.Any(static letter => letter is '/' or '\\' or ':' or < ' '))
            throw new InvalidDataException($"\"{name}\" is no plain name of a file");
        if (header.length is < 0 or > int.MaxValue) throw new InvalidDataException($"{name} cannot have {header.length} bytes");

        Directory.CreateDirectory(savePath);
        WholeFile.Write(Path.Join(savePath, name), file =>
        {
            // The CRC is known only after the data is written. Throwing inside the callback keeps
            // an altered file from getting its final name.
            if (Copy(reader.BaseStream, file, header.length) != header.crc) throw new InvalidDataException($"{name} is altered");
        });
    }

    /// <summary>Copies the bytes and returns their CRC.</summary>
    string Copy(Stream from, Stream to, long length)
    {
        var crc = new Crc32();
        // For 100000 bytes the parts are 81920 and 18080, after which left is negative. A length
        // of 0 copies nothing and gives the CRC of no data.
        for (var left = length; left > 0; left -= BUFFER_SIZE)
        {
            var part = _buffer.AsSpan(0, (int)Math.Min(left, BUFFER_SIZE));
            // A source that ends too early throws here instead of leaving a short copy.
            from.ReadExactly(part);
            crc.Append(part);
            to.Write(part);
        }
        return TextOf(crc);
    }
}
