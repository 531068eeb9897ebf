/*
 * Makes the bytes of one bundle from the recipes given for it. FileOf collects jobs from Work,
 * runs them in parallel, checks that no two entries share a path and hands them to BundleFile.
 * Pictures go through Draw, which takes their sharpness from the bundle's variant.
 */
using System.Numerics;
using System.Text.Json;
using Spindrift.Engine;
using Spindrift.Framework;

namespace Spindrift.Tools;

/// <summary>Draws and packs what the recipes put into a bundle.</summary>
sealed class BundleContent(string content)
{
    readonly JsonElement _colors = LayeredPaths.ReadColors(content);

    /// <param name="bundle">The bundle's name with its variant.</param>
    internal byte[] FileOf(string bundle, IEnumerable<Recipe> recipes)
    {
        // The jobs are listed first and then run on several threads; AsOrdered keeps the entries
        // in the order of the recipes, whichever job ends first.
        var entries = recipes.SelectMany(recipe => Work(bundle, recipe)).ToList().AsParallel().AsOrdered().Select(make => make()).ToList();
        // Without duplicates FirstOrDefault gives a default pair, whose null Key does not match.
        if (entries.CountBy(entry => entry.Path).FirstOrDefault(path => path.Value > 1).Key is { } twice)
            throw new InvalidDataException($"The bundle {bundle} has {twice} twice");
        return BundleFile.Write(bundle, entries);
    }

    IEnumerable<Func<BundleEntry>> Work(string bundle, Recipe recipe)
    {
        foreach (var (name, paths) in recipe.Pictures) yield return () => Draw(bundle, name, paths, recipe);
        foreach (var (type, records) in recipe.Records)
        {
            foreach (var (name, record) in records)
                yield return () => BundleEntry.OfRecord(PathOf(name), type, JsonSerializer.Serialize(record));
        }
        foreach (var (name, file) in recipe.Files)
            yield return () => BundleEntry.OfBytes(PathOf(name), File.ReadAllBytes(Path.Combine(content, "bundles", file)));

        string PathOf(string name) => name.StartsWith("Assets/", StringComparison.Ordinal) ? name : Bundled.Link(bundle, name).fullPath;
    }

    BundleEntry Draw(string bundle, string name, JsonElement paths, Recipe recipe)
    {
        var sharpness = CommonAssetBundleManager.GetVariantName(bundle) == AssetBundleChooser.MD ? 1 : 2;
        var (picture, width) = (new LayeredPaths(paths, _colors), recipe.Size * sharpness);
        // The height is rounded in canvas units and only then scaled, so the variants keep one
        // shape: size 256 with a grid of 3 by 2 gives 171, thus 256 by 171 pixels for MD and 512
        // by 342 otherwise.
        var bitmap = recipe.Grid is [var across, var down]
            ? picture.Draw(width, (int)MathF.Round(recipe.Size * down / across) * sharpness, across / width, margin: 0, border: null)
            : picture.DrawIcon(width);
        var size = new Vector2(bitmap.Width, bitmap.Height) / sharpness;
        return BundleEntry.OfPicture(Bundled.Picture(bundle, name).fullPath, bitmap.ToBytes(), width, size);
    }
}
