namespace Spindrift.Engine;

/// <summary>
/// A picture in memory: four bytes a pixel, premultiplied, rows from the top. The graphics device loads it when it is first
/// drawn.
/// </summary>
public sealed class Texture(int width, int height, Func<byte[]> unpack) : EngineObject
{
    public Texture(int width, int height, byte[] pixels) : this(width, height, () => pixels) { }

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>The pixels, unpacked when they are first asked for.</summary>
    public byte[] Pixels => field ??= unpack();

    /// <summary>Increases with every change of the pixels.</summary>
    public int Version { get; private set; }

    public void Changed() => Version++;
}
