/*
 * Provides files whose status is settled during construction, so there is no loading phase and the
 * change event ignores its subscribers. The base looks the name up in the given storage and
 * records the result. The packaged variant only fixes the storage type, while the sandbox variant
 * turns a miss into an empty, available file.
 */
namespace Spindrift.Dormant;

/// <summary>A file whose existence is checked only once.</summary>
public abstract class SimpleFileProvider(string fileName, FileUtils.StorageType storage, FileUtils.FileContentType fileContentType)
    : IFileProvider
{
    public event Action<IFileProvider>? CurrentFileStatusChanged { add { } remove { } }

    public string FileName => fileName;

    public FileStatus CurrentFileStatus { get; protected init; } =
        FileUtils.Instance.Exist(fileName, storage) ? FileStatus.Available : FileStatus.NotAvailable;

    public FileUtils.FileUtilsOpArgs FileOpArgs { get; } = new(storage, fileName, fileContentType);
}

public sealed class SimpleBundleFileProvider(string fileName, FileUtils.FileContentType fileContentType)
    : SimpleFileProvider(fileName, FileUtils.StorageType.bundle, fileContentType);

/// <summary>Provides a file in the player's folder, creating an empty one if it is missing.</summary>
public sealed class SimpleSandboxFileProvider : SimpleFileProvider
{
    public SimpleSandboxFileProvider(string fileName, FileUtils.FileContentType fileContentType)
        : base(fileName, FileUtils.StorageType.sandbox, fileContentType)
    {
        // Returning here keeps the contents of an existing file, which the write below would
        // replace with nothing.
        if (CurrentFileStatus == FileStatus.Available) return;
        FileUtils.Instance.WriteAllBytes(FileUtils.GetSandBoxPathToFile(fileName), []);
        CurrentFileStatus = FileStatus.Available;
    }
}
