using System.Text;

namespace Spindrift.Engine;

/// <summary>Hashes and dependencies of all bundles of a build. It lies in a bundle of its own.</summary>
public sealed class BundleManifest
{
    const string AssetPath = "BundleManifest";

    readonly Dictionary<string, (string Hash, string[] Dependencies)> _bundles = [];

    /// <summary>The manifest in a bundle, or null when there is none.</summary>
    public static BundleManifest? From(Bundle bundle)
    {
        if (bundle.Load<byte[]>(AssetPath) is not { } bytes) return null;
        var manifest = new BundleManifest();
        foreach (var line in Encoding.UTF8.GetString(bytes).Split('\n'))
            if (line.Split('\t') is [var name, var hash, .. var dependencies]) manifest.Add(name, hash, dependencies);
        return manifest;
    }

    /// <param name="dependencies">The bundles that it needs directly. They must have been added before, so there are no circles.</param>
    public void Add(string name, string hash, IEnumerable<string> dependencies) => _bundles.Add(name, (hash, [
        .. dependencies.SelectMany(needed => _bundles[needed].Dependencies.Append(needed)).Distinct(),
    ]));

    /// <summary>All bundles that this one needs, directly or not, each behind its own dependencies. Empty for an unknown name.</summary>
    public IReadOnlyList<string> GetAllDependencies(string name) => _bundles.TryGetValue(name, out var known) ? known.Dependencies : [];

    /// <summary>A hash of the bundle's content, 32 hexadecimal digits; empty for an unknown name.</summary>
    public string GetHash(string name) => _bundles.TryGetValue(name, out var known) ? known.Hash : "";

    /// <summary>Packs the manifest as text, one line for each bundle: name, hash and dependencies.</summary>
    public BundleEntry ToEntry()
    {
        var lines = _bundles.Select(static bundle => string.Join('\t', [bundle.Key, bundle.Value.Hash, .. bundle.Value.Dependencies]));
        return BundleEntry.OfBytes(AssetPath, Encoding.UTF8.GetBytes(string.Join('\n', lines)));
    }
}
