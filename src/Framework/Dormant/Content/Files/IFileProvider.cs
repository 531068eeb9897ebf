namespace Spindrift.Dormant;

public enum FileStatus
{
    Loading = 0,
    Available = 1,
    NotAvailable = 2,
}

/// <summary>Makes one data file available, and knows where it is.</summary>
public interface IFileProvider
{
    event Action<IFileProvider>? CurrentFileStatusChanged;

    string FileName { get; }

    FileStatus CurrentFileStatus { get; }

    /// <summary>The arguments with which <see cref="FileUtils"/> reads the file.</summary>
    FileUtils.FileUtilsOpArgs FileOpArgs { get; }
}
