using System.Text.Json;
using System.Text.Json.Serialization;
using Spindrift.Framework;

namespace Spindrift.Tools;

/// <summary>
/// What one file in content/bundles says about one bundle; the file is an object of these, by base name. Several files may put things
/// into the same bundle. The name of a record or file is found by <see cref="Bundled.Link"/>, that of a picture by
/// <see cref="Bundled.Picture"/>; a name that begins with "Assets/" is the whole path.
/// </summary>
sealed class Recipe
{
    static readonly JsonSerializerOptions s_strict = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase, ReadCommentHandling = JsonCommentHandling.Skip, IncludeFields = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, AllowDuplicateProperties = false,
    };

    /// <summary>
    /// Whether the bundle is built twice: ".md" with one pixel per canvas unit, ".hd" with two. Without variants, pictures have two.
    /// </summary>
    public bool Variants { get; init; }

    /// <summary>The base names of its dependencies.</summary>
    public string[] Needs { get; init; } = [];

    /// <summary>The levels at which the bundle is downloaded. Bundles with neither this nor a package are part of every build.</summary>
    public AssetBundleDownloadInfo? Download { get; init; }

    /// <summary>Whether every build contains the variant ".md", so that only the sharper one is ever downloaded.</summary>
    public bool IncludesPlain { get; init; }

    /// <summary>
    /// The name of a package in which the bundle is downloaded together with others. It has a recipe of its own, with a download and
    /// without content.
    /// </summary>
    public string? Package { get; init; }

    /// <summary>The width of the pictures here, in canvas units.</summary>
    public int Size { get; init; } = 256;

    /// <summary>The width and the height of the grid, for pictures that fill it and have no outline. Null for icons.</summary>
    public float[]? Grid { get; init; }

    /// <summary>The pictures as layered paths, as in content/icons.</summary>
    public Dictionary<string, JsonElement> Pictures { get; init; } = [];

    /// <summary>
    /// Levels and settings, by the name of their class and then by their own:
    /// <c>"records": { "LevelRingsModel": { "Assets/Bundles/levels/0007.asset": { "rings": [ … ] } } }</c>.
    /// </summary>
    public Dictionary<string, Dictionary<string, JsonElement>> Records { get; init; } = [];

    /// <summary>Raw bytes, each from a file below content/bundles.</summary>
    public Dictionary<string, string> Files { get; init; } = [];

    internal static ILookup<string, Recipe> ReadAll(string folder) => Directory.GetFiles(folder, "*.json")
        .Order(StringComparer.Ordinal).SelectMany(Read).ToLookup(named => named.Key, named => named.Value);

    static Dictionary<string, Recipe> Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, Recipe>>(File.ReadAllText(file), s_strict) ?? [];
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"{file}: {e.Message}");
        }
    }
}
