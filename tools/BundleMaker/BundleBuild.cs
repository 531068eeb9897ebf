/*
 * Turns the recipes into bundle files, packages and the lists that describe them. The constructor
 * reads the recipes, empties the output folder and makes its subfolders; Run then writes bundles,
 * packages, the manifest and the lists, in that order. WriteBundle leaves a copy of each bundle in
 * "loose", where WritePackage finds its members. List enters each bundle file in _sources, and
 * WriteBundle adds to _manifest, so neither is complete before the last bundle is written.
 */
using System.IO.Hashing;
using Spindrift.Engine;
using Spindrift.Framework;

namespace Spindrift.Tools;

/// <summary>
/// Makes two folders of the recipes in content/bundles. "bundles" goes into the game: every bundle, the manifest, the list of
/// sources and the order of downloads. "server" is what a content server hands out.
/// </summary>
public sealed class BundleBuild
{
    const string HD = AssetBundleChooser.HD, MD = AssetBundleChooser.MD;

    readonly ILookup<string, Recipe> _recipes;
    readonly BundleContent _content;
    readonly string _game, _server, _loose;
    readonly BundleManifest _manifest = new();
    readonly BundlesSources _sources = new();
    /// <summary>
    /// Names whose WriteBundle has started. One that is here but not yet in _sources is still
    /// waiting for its needs, which is how a circle shows.
    /// </summary>
    readonly HashSet<string> _begun = [];

    BundleBuild(string content, string folder)
    {
        (_recipes, _content) = (Recipe.ReadAll(Path.Combine(content, "bundles")), new BundleContent(content));
        // The recipes are read before this, so one that cannot be parsed throws while the previous
        // output still stands.
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        (_game, _server, _loose) = (Make("bundles"), Make("server/bundles"), Make("loose"));

        string Make(string name) => Directory.CreateDirectory(Path.Combine(folder, name)).FullName;
    }

    /// <summary>Replaces the folder. A mistake in the recipes throws <see cref="InvalidDataException"/>. Needs a running game.</summary>
    public static void Run(string content, string folder) => new BundleBuild(content, folder).Run();

    void Run()
    {
        var names = _recipes.Select(recipes => recipes.Key).ToList();
        var packages = names.Where(name => PackageOf(name) != null).ToLookup(name => PackageOf(name)!);
        // A package that no recipe describes ends here too: the lookup gives an empty sequence for
        // an unknown name, so DownloadOf returns null.
        if (packages.FirstOrDefault(package => DownloadOf(package.Key) is null) is { } lost)
            throw new InvalidDataException($"The package {lost.Key} has no download");
        var bundles = names.Where(name => !packages.Contains(name)).ToList();

        foreach (var bundle in bundles.SelectMany(VariantsOf)) WriteBundle(bundle);
        foreach (var package in packages)
            foreach (var name in VariantsOf(package.Key)) WritePackage(name, [.. package.Select(member => Matching(member, name))]);
        Directory.Delete(_loose, recursive: true);
        WriteManifest();

        var downloads = names.Where(name => DownloadOf(name) != null).OrderBy(name => DownloadOf(name)!.softDownloadAt).ToList();
        // DownloadOf returns the same object each time, so the name set here is in the list
        // written next. With variants it is the HD one.
        foreach (var name in downloads) DownloadOf(name)!.bundleName = VariantsOf(name)[0];
        WriteList(new AssetBundleDownloadOrder { toDownload = [.. downloads.Select(name => DownloadOf(name)!)] });
        _sources.startBundles = [.. bundles.SelectMany(StartSetOf)];
        WriteList(_sources);        // last: the build takes it as the sign that all is there
    }

    /// <summary>
    /// One recipe with Variants is enough for the whole bundle. HD stands first and MD last, and
    /// callers pick by position; without variants, [0] and [^1] are the same plain name.
    /// </summary>
    string[] VariantsOf(string name) => _recipes[name].Any(recipe => recipe.Variants) ? [$"{name}.{HD}", $"{name}.{MD}"] : [name];

    string? PackageOf(string name) => _recipes[name].Select(recipe => recipe.Package).OfType<string>().FirstOrDefault();

    AssetBundleDownloadInfo? DownloadOf(string name) => _recipes[name].FirstOrDefault(recipe => recipe.Download != null)?.Download;

    string[] StartSetOf(string name)
    {
        if (DownloadOf(name) is null && PackageOf(name) is null) return VariantsOf(name);
        // Of a bundle that is downloaded, at most the last variant belongs to the start set.
        return _recipes[name].Any(recipe => recipe.IncludesPlain) ? VariantsOf(name)[^1..] : [];
    }

    /// <summary>The variant of a bundle that goes with another one.</summary>
    string Matching(string name, string other) => _recipes.Contains(name)
        ? VariantsOf(name)[CommonAssetBundleManager.GetVariantName(other) == MD ? ^1 : 0]
        : throw new InvalidDataException($"{other} needs the bundle {name}, and there is none");

    void WriteBundle(string name)
    {
        // A bundle that several others need is reached more than once. It is listed when first
        // written, so later calls end here.
        if (_sources.HasBundle(name)) return;
        if (!_begun.Add(name)) throw new InvalidDataException($"The bundle {name} needs itself");
        var recipes = _recipes[Bundle.BaseName(name)];
        // Needs are base names and follow the variant of this bundle: for "a.md" the need "b"
        // becomes "b.md", for "a.hd" or a plain "a" it becomes "b.hd", and it stays "b" if that
        // has no variants.
        var needs = recipes.SelectMany(recipe => recipe.Needs).Select(needed => Matching(needed, name)).ToList();
        needs.ForEach(WriteBundle);

        var file = _content.FileOf(name, recipes);
        var listed = List(name, file);
        _manifest.Add(name, listed.hash, needs);
        File.WriteAllBytes(Path.Combine(_game, listed.fullName), file);
        File.WriteAllBytes(Path.Combine(_loose, name), file);
        if (DownloadOf(Bundle.BaseName(name)) != null) File.WriteAllBytes(Path.Combine(_server, listed.fullName), file);
    }

    void WritePackage(string name, string[] members)
    {
        var path = Path.Combine(_loose, name);
        new AssetBundlePackagePacker().PackBundles([.. members.Select(member => Path.Combine(_loose, member))], path, _manifest);
        // The arguments are worked out before the move, so the file is read and hashed while it is
        // still at its old path.
        File.Move(path, Path.Combine(_server, List(name, File.ReadAllBytes(path), members).fullName));
    }

    /// <summary>One file serves every platform.</summary>
    void WriteManifest()
    {
        const string Name = CommonAssetBundleManager.MANIFEST_BUNDLE_NAME;
        var file = BundleFile.Write(Name, [_manifest.ToEntry()]);
        foreach (var platform in AssetBundles.Utility.Desktops) List(platform, file);
        File.WriteAllBytes(Path.Combine(_game, AssetBundleLocalStorage.GetIncludedBundleFileName(_sources.bundlesSources, Name)), file);
    }

    AssetBundlesMap.BundleDescr List(string name, byte[] file, params string[] packed)
    {
        var (hash, crc) = (Convert.ToHexStringLower(XxHash128.Hash(file)), $"{Crc32.HashToUInt32(file):X8}");
        var listed = new AssetBundlesMap.BundleDescr(name, hash, $"bundles/{name}_{hash}", crc, file.Length, packed);
        _sources.bundlesSources.bundles.Add(listed);
        return listed;
    }

    void WriteList(SettingsAsset list) =>
        File.WriteAllText(Path.Combine(_game, $"{list.GetType().Name}.json"), RecordJson.Write(list, indented: true));
}
