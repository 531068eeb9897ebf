using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Spindrift.Engine;

namespace Spindrift.Tools;

/// <summary>A picture that is written as paths, one over the other, and can be drawn at any size.</summary>
/// <param name="colors">The colours of the game's look, by name.</param>
sealed class LayeredPaths(JsonElement paths, JsonElement colors)
{
    /// <summary>Units along each side of the grid on which icons are written, and of the outline around them.</summary>
    internal const float Grid = 64, Border = 3.5f;

    /// <summary>Space around the grid for what the outline adds, in units of the grid.</summary>
    internal const float Margin = 4;

    sealed record Path(Distances Distances, bool IsFilled, float HalfWidth, Vector4 Color)
    {
        /// <summary>The distance to the outline, exact up to the reach. Larger distances are only known to be larger.</summary>
        internal float Distance(Vector2 at, float reach)
        {
            var fromBox = Vector2.Distance(at, Vector2.Clamp(at, Distances.Min, Distances.Max)) - HalfWidth;
            if (fromBox > reach) return fromBox;
            return IsFilled ? Distances.Signed(at) : Distances.To(at) - HalfWidth;
        }
    }

    readonly Vector4 _borderColor = ColorOf("abyss0", colors);
    readonly Path[] _paths = [.. paths.EnumerateArray().Select(path => Read(path, colors))];

    internal static JsonElement ReadColors(string content) =>
        JsonElement.Parse(File.ReadAllText(System.IO.Path.Combine(content, "look", "tokens.json"))).GetProperty("colors");

    /// <summary>Draws an icon's grid with its margin, at the given size in pixels.</summary>
    internal Bitmap DrawIcon(int size, float? border = Border) => Draw(size, size, (Grid + 2 * Margin) / size, Margin, border);

    /// <param name="unit">Units of the grid per pixel.</param>
    /// <param name="border">The width of the outline; null for none.</param>
    internal Bitmap Draw(int width, int height, float unit, float margin, float? border)
    {
        var bitmap = new Bitmap(width, height);
        var distances = new float[_paths.Length];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var at = new Vector2(x + 0.5f, y + 0.5f) * unit - new Vector2(margin);
                var nearest = float.MaxValue;
                for (var i = 0; i < _paths.Length; i++)
                {
                    distances[i] = _paths[i].Distance(at, reach: (border ?? 0) + unit);
                    nearest = MathF.Min(nearest, distances[i]);
                }
                if (border is { } outline) bitmap.Cover(x, y, _borderColor * Coverage((nearest - outline) / unit));
                if (nearest > unit) continue;
                for (var i = 0; i < _paths.Length; i++) bitmap.Cover(x, y, _paths[i].Color * Coverage(distances[i] / unit));
            }
        }
        return bitmap;
    }

    /// <summary>The share of a pixel that lies inside an edge at the given distance in pixels.</summary>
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

    /// <summary>Reads a path with the commands M, L, C and Z, and numbers between them.</summary>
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
