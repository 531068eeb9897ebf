using System.Collections.Concurrent;
using System.IO.Hashing;
using System.Runtime.ExceptionServices;

namespace Spindrift.Framework;

/// <summary>
/// Writes blocks to a file on its own thread, so that the download never waits for the disk, and computes their CRC. Errors are thrown by
/// the next <see cref="Write"/> or by <see cref="Close"/>. Not for several callers at once.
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

    /// <summary>The CRC of everything written, valid after closing.</summary>
    public Crc32 CRC { get; } = new();

    public void Write(ReadOnlySpan<byte> data)
    {
        if (_fault != null) ExceptionDispatchInfo.Throw(_fault);
        var buffer = _pool.GetBuffer(data.Length) ?? new byte[data.Length];
        data.CopyTo(buffer);
        _blocks.Add((buffer, data.Length));
    }

    /// <summary>Waits until everything is written.</summary>
    public void Close()
    {
        Dispose();
        if (_fault != null) ExceptionDispatchInfo.Throw(_fault);
    }

    /// <summary>Like <see cref="Close"/>, but never throws: for a file that is not needed any more.</summary>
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
