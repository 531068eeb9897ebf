using System.Collections.Concurrent;

namespace Spindrift.Framework;

/// <summary>Memory blocks in four sizes for writing downloads to disk. Safe on any thread.</summary>
public sealed class BufferPool
{
    static readonly int[] s_sizes = [64 << 10, 128 << 10, 256 << 10, 512 << 10];

    readonly ConcurrentStack<byte[]>[] _pools = [.. s_sizes.Select(static _ => new ConcurrentStack<byte[]>())];

    public static BufferPool Instance => Game.Shared<BufferPool>();

    public static int MaxSize => s_sizes[^1];

    /// <summary>The smallest block that is large enough; null if there is none.</summary>
    public byte[]? GetBuffer(int size)
    {
        for (var i = 0; i < s_sizes.Length; i++)
            if (s_sizes[i] >= size) return _pools[i].TryPop(out var free) ? free : new byte[s_sizes[i]];
        return null;
    }

    /// <summary>Returns a block to the pool. Blocks of other sizes are dropped.</summary>
    public void ReleaseBuffer(byte[] buffer)
    {
        if (Array.IndexOf(s_sizes, buffer.Length) is >= 0 and var i) _pools[i].Push(buffer);
    }
}
