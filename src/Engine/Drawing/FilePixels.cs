/*
 * Write stores a length, a checksum and the pixels, and Read maps the same bytes back into memory
 * without copying them to an array. The caller owns the result and must stop using its spans
 * before disposing it, since that unmaps their addresses.
 */
using System.Buffers;
using System.IO.MemoryMappedFiles;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Spindrift.Engine;

/// <summary>
/// Pixels that are read where they lie in their file. Once disposed they take no memory, while an array would stay until the next big
/// collection.
/// </summary>
sealed unsafe class FilePixels : MemoryManager<byte>
{
    readonly MemoryMappedViewAccessor _view;
    readonly byte* _start;
    readonly int _length;

    FilePixels(MemoryMappedFile file, long offset, int length)
    {
        _view = file.CreateViewAccessor(offset, length, MemoryMappedFileAccess.Read);
        _view.SafeMemoryMappedViewHandle.AcquirePointer(ref _start);
        // A view starts at a boundary the system allows, which may lie before the offset asked
        // for; PointerOffset makes up the difference.
        _start += _view.PointerOffset;
        _length = length;
    }

    internal static void Write(BinaryWriter writer, ReadOnlySpan<byte> pixels)
    {
        writer.Write(pixels.Length);
        writer.Write(Checksum(pixels));
        writer.Write(pixels);
    }

    /// <summary>Takes the next pixels of a file and compares them with their checksum.</summary>
    internal static FilePixels Read(BinaryReader reader, MemoryMappedFile file)
    {
        var (length, checksum, stream) = (reader.ReadInt32(), reader.ReadUInt32(), reader.BaseStream);
        // A length of 0 is refused too, as a view of size 0 would reach to the end of the file.
        if (length <= 0 || length > stream.Length - stream.Position) throw new EndOfStreamException();
        // The stream's position serves as the offset in the map, so both must belong to the same
        // file.
        var pixels = new FilePixels(file, stream.Position, length);
        stream.Position += length;
        if (Checksum(pixels.GetSpan()) == checksum) return pixels;
        ((IDisposable)pixels).Dispose();
        throw new InvalidDataException("The pixels are not those that were written");
    }

    static uint Checksum(ReadOnlySpan<byte> pixels)
    {
        var sum = uint.MaxValue;
        var words = MemoryMarshal.Cast<byte, ulong>(pixels);
        // Eight bytes go in at a time and the rest singly: 20 bytes make two words and four single
        // bytes.
        foreach (var word in words) sum = BitOperations.Crc32C(sum, word);
        foreach (var left in pixels[(words.Length * sizeof(ulong))..]) sum = BitOperations.Crc32C(sum, left);
        return sum;
    }

    public override Span<byte> GetSpan() => new(_start, _length);

    /// <summary>
    /// Mapped memory doesn't move, so there is nothing to hold here or to release in Unpin.
    /// </summary>
    public override MemoryHandle Pin(int elementIndex = 0) => new(_start + elementIndex);

    public override void Unpin() { }

    protected override void Dispose(bool disposing)
    {
        if (!disposing) return;
        _view.SafeMemoryMappedViewHandle.ReleasePointer();
        _view.Dispose();
    }
}
