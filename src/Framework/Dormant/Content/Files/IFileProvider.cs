namespace Spindrift.Dormant;

public enum FileStatus
{
    Loading = 0,
    Available = 1,
    NotAvailable = 2,
}

/// <summary>Sees to it that one data file is there, and tells where.</summary>
public interface IFileProvider
{
    event Action<IFileProvider>? CurrentFileStatusChanged;

    string FileName { get; }

    FileStatus CurrentFileStatus { get; }

    /// <summary>With which <see cref="FileUtils"/> reads it.</summary>
    FileUtils.FileUtilsOpArgs FileOpArgs { get; }
}
