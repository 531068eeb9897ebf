using System.Buffers.Binary;
using System.Text;
using System.Text.Json;
using Spindrift.Engine;

namespace Spindrift.Tools;

/// <summary>Draws the game's mark, and writes it as each system wants to have the icon of a program.</summary>
static class Mark
{
    /// <summary>The icon's sizes for Windows, in pixels, up to the largest that it supports.</summary>
    static readonly int[] s_windows = [16, 24, 32, 48, 64, 128, 256];

    /// <summary>The icon's sizes for macOS, with the four letters that stand for each.</summary>
    static readonly (string Name, int Size)[] s_mac = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512)];

    const int LinuxSize = 256;

    /// <param name="file">The file's path without an extension.</param>
    internal static void Make(string content, string file)
    {
        using var look = JsonDocument.Parse(File.ReadAllText(Path.Combine(content, "look", "mark.json")));
        var paths = new LayeredPaths(look.RootElement.GetProperty("paths"), LayeredPaths.ReadColors(content));
        var pictures = s_windows.Union(s_mac.Select(static each => each.Size)).ToDictionary(static size => size, size => Draw(paths, size));
        File.WriteAllBytes(file + ".png", pictures[LinuxSize]);
        File.WriteAllBytes(file + ".ico", ForWindows(pictures));
        File.WriteAllBytes(file + ".icns", ForMac(pictures));
    }

    static byte[] Draw(LayeredPaths paths, int size)
    {
        var pixels = paths.Draw(size, size, LayeredPaths.Grid / size, margin: 0, border: null).ToBytes();
        for (var i = 0; i < pixels.Length; i += 4)
            for (var c = 0; c < 3; c++) pixels[i + c] = (byte)(pixels[i + c] * 255 / Math.Max(1, (int)pixels[i + 3]));
        return Png.Of(size, size, pixels);
    }

    static byte[] ForWindows(Dictionary<int, byte[]> pictures)
    {
        const int HeaderSize = 6, EntrySize = 16;
        const short IsIcon = 1, Planes = 1, Bits = 32;
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write((short)0);
        writer.Write(IsIcon);
        writer.Write((short)s_windows.Length);
        var at = HeaderSize + EntrySize * s_windows.Length;
        foreach (var size in s_windows)
        {
            writer.Write([(byte)size, (byte)size, 0, 0]);       // 256 is written as 0
            writer.Write(Planes);
            writer.Write(Bits);
            writer.Write(pictures[size].Length);
            writer.Write(at);
            at += pictures[size].Length;
        }
        foreach (var size in s_windows) writer.Write(pictures[size]);
        return file.ToArray();
    }

    static byte[] ForMac(Dictionary<int, byte[]> pictures) =>
        Block("icns", [.. s_mac.SelectMany(each => Block(each.Name, pictures[each.Size]))]);

    /// <summary>Makes a block of the macOS icon format: a name, the length of the whole block, and the content.</summary>
    static byte[] Block(string name, byte[] content)
    {
        var block = new byte[8 + content.Length];
        Encoding.ASCII.GetBytes(name, block);
        BinaryPrimitives.WriteInt32BigEndian(block.AsSpan(4), block.Length);
        content.CopyTo(block, 8);
        return block;
    }
}
