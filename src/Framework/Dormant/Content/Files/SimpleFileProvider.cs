namespace Spindrift.Dormant;

/// <summary>A file that is there or is not, once and for all.</summary>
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

/// <summary>One that is missing is made, empty.</summary>
public sealed class SimpleSandboxFileProvider : SimpleFileProvider
{
    public SimpleSandboxFileProvider(string fileName, FileUtils.FileContentType fileContentType)
        : base(fileName, FileUtils.StorageType.sandbox, fileContentType)
    {
        if (CurrentFileStatus == FileStatus.Available) return;
        FileUtils.Instance.WriteAllBytes(FileUtils.GetSandBoxPathToFile(fileName), []);
        CurrentFileStatus = FileStatus.Available;
    }
}
