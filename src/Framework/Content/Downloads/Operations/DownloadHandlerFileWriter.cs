using System.Collections.Concurrent;
using System.IO.Hashing;
using System.Runtime.ExceptionServices;

namespace Spindrift.Framework;

/// <summary>
/// Writes blocks to a file on a thread of its own, so that the line never waits for the disk, and sums up their CRC. What goes wrong
/// there is thrown by the next <see cref="Write"/>, or by <see cref="Close"/>. One caller at a time.
/// </summary>
public sealed class DownloadHandlerFileWriter : IDisposable
{
    readonly BufferPool _pool = BufferPool.Instance;
    readonly BlockingCollection<(byte[] Buffer, int Length)> _blocks = [];
    Thread? _writerThread;
    volatile Exception? _fault;

    public DownloadHandlerFileWriter(string path)
    {
        var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        _writerThread = new Thread(() => WriteBlocks(file)) { IsBackground = true, Name = "Download" };
        _writerThread.Start();
    }

    /// <summary>Of all that was written, once it is closed.</summary>
    public Crc32 CRC { get; } = new();

    public void Write(ReadOnlySpan<byte> data)
    {
        if (_fault != null) ExceptionDispatchInfo.Throw(_fault);
        var buffer = _pool.GetBuffer(data.Length) ?? new byte[data.Length];
        data.CopyTo(buffer);
        _blocks.Add((buffer, data.Length));
    }

    /// <summary>Waits until all is on the disk.</summary>
    public void Close()
    {
        Dispose();
        if (_fault != null) ExceptionDispatchInfo.Throw(_fault);
    }

    /// <summary>Like <see cref="Close"/>, for a file that nobody wants any more: it does not throw.</summary>
    public void Dispose()
    {
        if (_writerThread is null) return;
        _blocks.CompleteAdding();
        _writerThread.Join();
        _writerThread = null;
        _blocks.Dispose();
    }

    void WriteBlocks(FileStream file)
    {
        try
        {
            using (file)
            {
                foreach (var (buffer, length) in _blocks.GetConsumingEnumerable())
                {
                    file.Write(buffer, 0, length);
                    CRC.Append(buffer.AsSpan(0, length));
                    _pool.ReleaseBuffer(buffer);
                }
                file.Flush(flushToDisk: true);
            }
        }
        catch (Exception e)
        {
            _fault = e;
        }
    }
}
