using System.Text.Json;

namespace Spindrift.Tools;

/// <summary>
/// Draws the icons that the files in content/icons describe as layered paths. Those of the kit are seen everywhere, and lie
/// on the sheet; any other gets a texture of its own, so that the sheet never runs full and the start does not pay for it.
/// </summary>
sealed class Icons
{
    /// <summary>Pixels along each side of an icon.</summary>
    internal const int Size = 192, FlatSize = 128;

    readonly List<(string Name, LayeredPaths Paths, bool IsOfKit)> _icons = [];

    internal Icons(string content)
    {
        var colors = LayeredPaths.ReadColors(content);
        foreach (var file in Directory.GetFiles(Path.Combine(content, "icons"), "*.json").Order(StringComparer.Ordinal))
        {
            using var icons = JsonDocument.Parse(File.ReadAllText(file));
            foreach (var icon in icons.RootElement.GetProperty("icons").EnumerateObject())
            {
                if (_icons.Exists(other => other.Name == icon.Name))
                    throw new InvalidDataException($"{file}: another file has an icon \"{icon.Name}\" already");
                _icons.Add((icon.Name, new LayeredPaths(icon.Value, colors), Path.GetFileName(file) == "kit.json"));
            }
        }
    }

    internal (string Name, Bitmap Picture, bool IsOfKit)[] Draw() =>
        [.. _icons.AsParallel().AsOrdered().Select(static i => (i.Name, i.Paths.DrawIcon(Size), i.IsOfKit))];

    /// <summary>Draws an icon without its outline, for buttons.</summary>
    internal Bitmap DrawFlat(string name) => _icons.Find(i => i.Name == name).Paths.DrawIcon(FlatSize, border: null);
}
