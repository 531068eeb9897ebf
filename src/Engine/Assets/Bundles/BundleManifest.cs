using System.Text;

namespace Spindrift.Engine;

/// <summary>What a build knows of its bundles: their hashes, and which of them need which. It lies in a bundle of its own.</summary>
public sealed class BundleManifest
{
    const string AssetPath = "BundleManifest";

    readonly Dictionary<string, (string Hash, string[] Dependencies)> _bundles = [];

    /// <summary>Null when the bundle holds none.</summary>
    public static BundleManifest? From(Bundle bundle)
    {
        if (bundle.Load<byte[]>(AssetPath) is not { } bytes) return null;
        var manifest = new BundleManifest();
        foreach (var line in Encoding.UTF8.GetString(bytes).Split('\n'))
            if (line.Split('\t') is [var name, var hash, .. var dependencies]) manifest.Add(name, hash, dependencies);
        return manifest;
    }

    /// <param name="dependencies">Those that it needs itself. They were added before, so no bundle ever needs itself.</param>
    public void Add(string name, string hash, IEnumerable<string> dependencies) => _bundles.Add(name, (hash, [
        .. dependencies.SelectMany(needed => _bundles[needed].Dependencies.Append(needed)).Distinct(),
    ]));

    /// <summary>Also those of its dependencies, each behind all that it needs. None for an unknown name.</summary>
    public IReadOnlyList<string> GetAllDependencies(string name) => _bundles.TryGetValue(name, out var known) ? known.Dependencies : [];

    /// <summary>32 hexadecimal digits that change with the content; empty for an unknown name.</summary>
    public string GetHash(string name) => _bundles.TryGetValue(name, out var known) ? known.Hash : "";

    /// <summary>A line for each bundle: name, hash and dependencies.</summary>
    public BundleEntry ToEntry()
    {
        var lines = _bundles.Select(static bundle => string.Join('\t', [bundle.Key, bundle.Value.Hash, .. bundle.Value.Dependencies]));
        return BundleEntry.OfBytes(AssetPath, Encoding.UTF8.GetBytes(string.Join('\n', lines)));
    }
}
