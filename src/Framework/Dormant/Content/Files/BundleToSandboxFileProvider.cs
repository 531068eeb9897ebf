/*
 * Copies a packaged file into the sandbox and reports how that went. The constructor starts the
 * work: an existing copy counts as available at once, otherwise the status is loading until
 * `Copy.Update` calls back. No copying starts if the package lacks the file or the copy is
 * current. The outcome methods are virtual so that a subclass can react differently, and `Become`
 * tells listeners of the change.
 */
namespace Spindrift.Dormant;

/// <summary>
/// Provides a copy of a packaged file, replaced when the package has a newer version. Once copied, the file stays available.
/// </summary>
public class BundleToSandboxFileProvider : IFileProvider
{
    public BundleToSandboxFileProvider(
        string srcFileName, string dstFileName, FileUtils.FileContentType fileContentType, int bundleFileVersion)
    {
        // Must be set before `Copy` is built, because `VersionKey` reads it: "file4.txt" gives
        // "file4.txt_current_version".
        FileName = dstFileName;
        FileOpArgs = new(FileUtils.StorageType.sandbox, srcFileName, dstFileName, fileContentType);
        Copy = new PackagedFile(dstFileName, bundleFileVersion, VersionKey, srcFileName);
        CurrentFileStatus = FileUtils.Instance.FileExists(Copy.Path) ? FileStatus.Available : FileStatus.Loading;
        UpdateFileFromBundle();
    }

    public event Action<IFileProvider>? CurrentFileStatusChanged;

    public string FileName { get; }

    public FileStatus CurrentFileStatus { get; private set; }

    public FileUtils.FileUtilsOpArgs FileOpArgs { get; }

    protected PackagedFile Copy { get; }

    /// <summary>Version of the copy; -1 if unknown.</summary>
    protected int sandboxFileVersion
    {
        get => Preferences.GetInt(VersionKey, -1);
        set => Preferences.Set(VersionKey, value);
    }

    string VersionKey => $"{FileName}_current_version";

    /// <summary>Called by the constructor when the package does not have the file.</summary>
    protected virtual void OnUpdateFromBundleFail()
    {
        Log.Warning($"{Copy.PackagedPath} doesn't exist");
        Become(FileStatus.NotAvailable);
    }

    protected virtual void OnCopySuccess() => Become(FileStatus.Available);

    protected virtual void OnCopyFail() => Become(FileStatus.NotAvailable);

    protected void Become(FileStatus status)
    {
        // Available is final. With an older copy present, neither a successful nor a failed update
        // changes the status or raises the event; from Loading, a failure gives NotAvailable and
        // raises it.
        if (CurrentFileStatus == FileStatus.Available) return;
        CurrentFileStatus = status;
        Events.Tell(CurrentFileStatusChanged, this);
    }

    void UpdateFileFromBundle()
    {
        if (!FileUtils.Instance.FileExists(Copy.PackagedPath))
        {
            OnUpdateFromBundleFail();
            return;
        }
        if (Copy.IsCurrent) return;
        var what = $"copy {Copy.PackagedPath} to {Copy.Path}";
        DebugConsole.Log($"begin to {what}");
        Copy.Update(fault =>
        {
            if (fault is null)
            {
                DebugConsole.Log($"{what} : success");
                OnCopySuccess();
                return;
            }
            Log.Warning($"{what} : fail");
            OnCopyFail();
        });
    }
}
