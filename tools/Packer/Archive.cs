/*
 * Writes packed files into a ".zip" or a ".tar.gz", below one folder named after the archive.
 * Write creates the file and passes its stream to WriteZip or WriteTar, which go through the files
 * once, in the given order. Only the tar keeps modes and links.
 */
using System.Formats.Tar;
using System.IO.Compression;

namespace Spindrift.Tools;

/// <summary>Writes the kind of archive that the players of a system are used to, with everything in one folder.</summary>
static class Archive
{
    const UnixFileMode
        Readable = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.OtherRead,
        Runnable = Readable | UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute;

    /// <param name="path">The path without an extension.</param>
    internal static void Write(string path, bool isZip, IEnumerable<PackedFile> files)
    {
        var top = Path.GetFileName(path);
        using var stream = File.Create(path + (isZip ? ".zip" : ".tar.gz"));
        if (isZip) WriteZip(stream, top, files);
        else WriteTar(stream, top, files);
    }

    static void WriteZip(Stream stream, string top, IEnumerable<PackedFile> files)
    {
        using var zip = new ZipArchive(stream, ZipArchiveMode.Create);
        foreach (var file in files)
        {
            // Closed at the end of each round, as a zip being created allows one open entry at a
            // time.
            using var entry = zip.CreateEntry($"{top}/{file.Name}").Open();
            entry.Write(file.Content);
        }
    }

    static void WriteTar(Stream stream, string top, IEnumerable<PackedFile> files)
    {
        using var packed = new GZipStream(stream, CompressionLevel.Optimal);
        // Disposed before the gzip stream, so that the end of the tar still gets compressed.
        using var tar = new TarWriter(packed);
        foreach (var file in files)
        {
            var mode = file.IsProgram ? Runnable : Readable;
            // A file with a Target becomes a symbolic link, and its Content is not written.
            tar.WriteEntry(file.Target is { } target
                ? new PaxTarEntry(TarEntryType.SymbolicLink, $"{top}/{file.Name}") { Mode = Runnable, LinkName = target }
                : new PaxTarEntry(TarEntryType.RegularFile, $"{top}/{file.Name}") { Mode = mode, DataStream = new MemoryStream(file.Content) });
        }
    }
}
