using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// A packaged file of which the game keeps a copy that can be changed. The copy is made when there is none, and
/// replaced when the packaged version is higher. Main thread only; the files are read and written on workers.
/// </summary>
/// <param name="versionKey">The preference for the copy's version, if not the name with "_version".</param>
/// <param name="packagedName">The name in the package, if it is another one.</param>
public sealed class PackagedFile(string name, int version, string? versionKey = null, string? packagedName = null)
{
    readonly string _versionKey = versionKey ?? FileUtils.VersionKey(name);

    public string Name => name;

    /// <summary>The full path of the copy.</summary>
    public string Path { get; } = FileUtils.GetSandBoxPathToFile(name);

    public string PackagedPath { get; } = FileUtils.GetBundlePathToFile(packagedName ?? name);

    /// <summary>Whether there is a copy and the package has nothing newer.</summary>
    public bool IsCurrent => Preferences.GetInt(_versionKey, -1) >= version && FileUtils.Instance.FileExists(Path);

    /// <summary>
    /// Makes or replaces the copy if necessary. The callback gets the exception, or null; at once when there is nothing to do.
    /// </summary>
    public void Update(Action<Exception?> done)
    {
        if (IsCurrent)
        {
            done(null);
            return;
        }
        Game.Current.MainThread.Work(Copy, fault =>
        {
            if (fault is null) MarkCurrent();
            done(fault);
        });
    }

    /// <summary>
    /// Reads the copy if it is current and readable, else the packaged file. The callback gets the
    /// text, or null. Does not <see cref="Update"/> the copy.
    /// </summary>
    public void Read(Action<string?> done)
    {
        var (files, isCurrent) = (FileUtils.Instance, IsCurrent);
        Game.Current.MainThread.Work(() => (isCurrent ? files.SafeReadAllText(Path) : null) ?? files.SafeReadAllText(PackagedPath), done);
    }

    /// <summary>Records that the copy has this version.</summary>
    public void MarkCurrent() => Preferences.Set(_versionKey, version);

    /// <summary>Makes the next <see cref="Update"/> replace the copy, for one that turned out to be damaged.</summary>
    public void MarkOutdated() => Preferences.Delete(_versionKey);

    Exception? Copy()
    {
        try
        {
            FileUtils.Instance.WriteAllBytes(Path, FileUtils.Instance.ReadAllBytes(PackagedPath));
            return null;
        }
        catch (Exception e)
        {
            return e;
        }
    }
}
