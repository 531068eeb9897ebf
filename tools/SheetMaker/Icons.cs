using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Spindrift.Engine;

namespace Spindrift.Tools;

/// <summary>Draws the icons that the files in content/icons describe as layered paths.</summary>
sealed class Icons
{
    /// <summary>Pixels along each side of an icon.</summary>
    internal const int Size = 192, FlatSize = 128;

    /// <summary>Units along each side of the grid on which paths are written, and of the outline around them.</summary>
    const float Grid = 64, Border = 3.5f;

    const string BorderColor = "abyss0";

    /// <summary>Space around the grid of an icon for what its outline adds, in units of the grid.</summary>
    const float Margin = 4;

    sealed record Path(Distances Distances, bool IsFilled, float HalfWidth, Vector4 Color)
    {
        internal float Distance(Vector2 at) => IsFilled ? Distances.Signed(at) : Distances.To(at) - HalfWidth;
    }

    readonly Vector4 _borderColor;
    readonly List<(string Name, Path[] Paths)> _icons = [];

    internal Icons(string content)
    {
        using var tokens = JsonDocument.Parse(File.ReadAllText(System.IO.Path.Combine(content, "look", "tokens.json")));
        var colors = tokens.RootElement.GetProperty("colors");
        _borderColor = ColorOf(BorderColor, colors);
        foreach (var file in Directory.GetFiles(System.IO.Path.Combine(content, "icons"), "*.json").Order(StringComparer.Ordinal))
        {
            using var icons = JsonDocument.Parse(File.ReadAllText(file));
            foreach (var icon in icons.RootElement.GetProperty("icons").EnumerateObject())
            {
                if (Names.Contains(icon.Name)) throw new InvalidDataException($"{file}: another file has an icon \"{icon.Name}\" already");
                _icons.Add((icon.Name, [.. icon.Value.EnumerateArray().Select(p => Read(p, colors))]));
            }
        }
    }

    internal IEnumerable<string> Names => _icons.Select(i => i.Name);

    internal Bitmap[] Draw() => [.. _icons.AsParallel().AsOrdered().Select(i => Draw(i.Paths, Size, Border))];

    /// <summary>Without the outline, for icons on buttons.</summary>
    internal Bitmap DrawFlat(string name) => Draw(_icons.Find(i => i.Name == name).Paths, FlatSize, border: null);

    Bitmap Draw(Path[] paths, int size, float? border)
    {
        var bitmap = new Bitmap(size, size);
        var unit = (Grid + 2 * Margin) / size;
        var distances = new float[paths.Length];
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f) * unit - new Vector2(Margin);
                var nearest = float.MaxValue;
                for (var i = 0; i < paths.Length; i++)
                {
                    distances[i] = paths[i].Distance(at);
                    nearest = MathF.Min(nearest, distances[i]);
                }
                if (border is { } width) bitmap.Cover(x, y, _borderColor * Coverage((nearest - width) / unit));
                if (nearest > unit) continue;
                for (var i = 0; i < paths.Length; i++) bitmap.Cover(x, y, paths[i].Color * Coverage(distances[i] / unit));
            }
        }
        return bitmap;
    }

    /// <summary>How much of a pixel lies inside an edge that is so many pixels away.</summary>
    static float Coverage(float distance) => Math.Clamp(0.5f - distance, 0, 1);

    static Path Read(JsonElement path, JsonElement colors)
    {
        var isFilled = path.TryGetProperty("f", out var fill);
        var outline = Outline(path.GetProperty("d").GetString()!, closes: isFilled);
        return isFilled
            ? new Path(new Distances(outline.Joined()), true, 0, ColorOf(fill.GetString()!, colors))
            : new Path(
                new Distances(outline), false, path.GetProperty("w").GetSingle() / 2, ColorOf(path.GetProperty("s").GetString()!, colors));
    }

    static Vector4 ColorOf(string name, JsonElement colors)
    {
        var color = Color.Hex(colors.TryGetProperty(name, out var value) ? value.GetString()! : name);
        return new Vector4(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
    }

    /// <summary>Paths consist of the commands M, L, C and Z, with numbers between them.</summary>
    static Outline Outline(string text, bool closes)
    {
        var outline = new Outline(0.02f);
        var at = 0;
        while (at < text.Length)
        {
            var command = text[at++];
            var end = at;
            while (end < text.Length && !char.IsAsciiLetter(text[end])) end++;
            var numbers = text[at..end].Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
                .Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray();
            Vector2 Point(int i) => new(numbers[i * 2], numbers[i * 2 + 1]);
            if (command == 'M' && closes) outline.Close();
            if (command == 'M') outline.MoveTo(Point(0));
            for (var i = command == 'M' ? 1 : 0; command is 'M' or 'L' && i < numbers.Length / 2; i++) outline.LineTo(Point(i));
            for (var i = 0; command == 'C' && i < numbers.Length / 2; i += 3) outline.BendTo(Point(i), Point(i + 1), Point(i + 2));
            if (command is 'Z' or 'z') outline.Close();
            else if (command is not ('M' or 'L' or 'C')) throw new FormatException($"Unknown path command {command}");
            at = end;
        }
        if (closes) outline.Close();
        return outline;
    }
}
