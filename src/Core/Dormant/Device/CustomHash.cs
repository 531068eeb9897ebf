namespace Spindrift.Dormant;

/// <summary>A checksum of four bytes, each of which combines every fourth byte of the data. It detects damage, not forgery.</summary>
public sealed class CustomHash
{
    const int BLOCK_SIZE = 1024, SIZE = 4;

    readonly byte[] _current = new byte[SIZE];
    int _pos;

    /// <summary>Adds bytes to those processed before.</summary>
    public void ProcessBytes(byte[] bytes, int length)
    {
        foreach (var b in bytes.AsSpan(0, length))
        {
            _current[_pos] ^= b;
            _pos = (_pos + 1) % SIZE;
        }
    }

    public void ProcessStream(Stream stream)
    {
        var block = new byte[BLOCK_SIZE];
        while (stream.Read(block) is > 0 and var length) ProcessBytes(block, length);
    }

    /// <summary>The checksum so far. The returned array changes when more bytes are processed.</summary>
    public byte[] GetHash() => _current;
}
