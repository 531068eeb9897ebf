using System.Text.Json;

namespace Spindrift.Tools;

/// <summary>
/// Draws the icons that the files in content/icons describe as layered paths. A file that says "small" has icons that are never shown
/// larger than a button, and take less of the sheet.
/// </summary>
sealed class Icons
{
    /// <summary>Pixels along each side of an icon.</summary>
    internal const int Size = 192, FlatSize = 128;

    readonly List<(string Name, LayeredPaths Paths, bool IsSmall)> _icons = [];

    internal Icons(string content)
    {
        var colors = LayeredPaths.ReadColors(content);
        foreach (var file in Directory.GetFiles(Path.Combine(content, "icons"), "*.json").Order(StringComparer.Ordinal))
        {
            using var icons = JsonDocument.Parse(File.ReadAllText(file));
            var isSmall = icons.RootElement.TryGetProperty("small", out var small) && small.GetBoolean();
            foreach (var icon in icons.RootElement.GetProperty("icons").EnumerateObject())
            {
                if (Names.Contains(icon.Name)) throw new InvalidDataException($"{file}: another file has an icon \"{icon.Name}\" already");
                _icons.Add((icon.Name, new LayeredPaths(icon.Value, colors), isSmall));
            }
        }
    }

    internal IEnumerable<string> Names => _icons.Select(i => i.Name);

    internal Bitmap[] Draw() => [.. _icons.AsParallel().AsOrdered().Select(i => i.Paths.DrawIcon(i.IsSmall ? FlatSize : Size))];

    /// <summary>Without the outline, for icons on buttons.</summary>
    internal Bitmap DrawFlat(string name) => _icons.Find(i => i.Name == name).Paths.DrawIcon(FlatSize, border: null);
}
