using System.Collections.Concurrent;

namespace Spindrift.Framework;

/// <summary>The blocks in which downloads travel to the disk, in four sizes. Any thread may take and return them.</summary>
public sealed class BufferPool
{
    static readonly int[] s_sizes = [64 << 10, 128 << 10, 256 << 10, 512 << 10];

    readonly ConcurrentStack<byte[]>[] _pools = [.. s_sizes.Select(static _ => new ConcurrentStack<byte[]>())];

    public static BufferPool Instance => Game.Shared<BufferPool>();

    public static int MaxSize => s_sizes[^1];

    /// <summary>The smallest that is large enough; null when none is.</summary>
    public byte[]? GetBuffer(int size)
    {
        for (var i = 0; i < s_sizes.Length; i++)
            if (s_sizes[i] >= size) return _pools[i].TryPop(out var free) ? free : new byte[s_sizes[i]];
        return null;
    }

    /// <summary>One of another size is dropped.</summary>
    public void ReleaseBuffer(byte[] buffer)
    {
        if (Array.IndexOf(s_sizes, buffer.Length) is >= 0 and var i) _pools[i].Push(buffer);
    }
}
