using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// A file that the game ships and keeps a copy of, which a server or the game itself may then change. The packaged file replaces
/// the copy when there is none, or when its version has risen. Main thread; the files are read and written on workers.
/// </summary>
/// <param name="versionKey">The preference that remembers the copy's version, if not the name with "_version".</param>
/// <param name="packagedName">Where it lies in the package, if not under its name.</param>
public sealed class PackagedFile(string name, int version, string? versionKey = null, string? packagedName = null)
{
    readonly string _versionKey = versionKey ?? FileUtils.VersionKey(name);

    public string Name => name;

    /// <summary>Of the copy.</summary>
    public string Path { get; } = FileUtils.GetSandBoxPathToFile(name);

    public string PackagedPath { get; } = FileUtils.GetBundlePathToFile(packagedName ?? name);

    /// <summary>There is a copy, and the package has nothing newer.</summary>
    public bool IsCurrent => Preferences.GetInt(_versionKey, -1) >= version && FileUtils.Instance.FileExists(Path);

    /// <summary>Copies it unless the copy is current. Answers with what went wrong, or null; at once when there is nothing to do.</summary>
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
    /// Answers with the text of the copy while that is current and can be read, else with the packaged text, else with null. It
    /// does not <see cref="Update"/>.
    /// </summary>
    public void Read(Action<string?> done)
    {
        var (files, isCurrent) = (FileUtils.Instance, IsCurrent);
        Game.Current.MainThread.Work(() => (isCurrent ? files.SafeReadAllText(Path) : null) ?? files.SafeReadAllText(PackagedPath), done);
    }

    /// <summary>The copy counts as being of this version from now on.</summary>
    public void MarkCurrent() => Preferences.Set(_versionKey, version);

    /// <summary>For a copy that has turned out damaged: the next <see cref="Update"/> replaces it.</summary>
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
