namespace Spindrift.Dormant;

/// <summary>Finds data files by name, whatever their source.</summary>
public interface IFileManager
{
    /// <summary>Raised with the name of the file.</summary>
    event Action<string>? CurrentFileStatusChanged;

    /// <summary>How to read a file; empty if no provider has it.</summary>
    FileUtils.FileUtilsOpArgs GetFileOpArgs(string fileName);

    FileStatus GetCurrentFileStatus(string fileName);
}

public sealed class FileManager : IFileManager
{
    readonly Dictionary<string, IFileProvider> _providers = [];

    /// <summary>Throws if two providers have the same name.</summary>
    public FileManager(IEnumerable<IFileProvider> fileProvidersSet)
    {
        foreach (var provider in fileProvidersSet)
        {
            _providers.Add(provider.FileName, provider);
            provider.CurrentFileStatusChanged += changed => Events.Tell(CurrentFileStatusChanged, changed.FileName);
        }
    }

    public event Action<string>? CurrentFileStatusChanged;

    public FileUtils.FileUtilsOpArgs GetFileOpArgs(string fileName) => _providers.GetValueOrDefault(fileName)?.FileOpArgs ?? default;

    public FileStatus GetCurrentFileStatus(string fileName) =>
        _providers.GetValueOrDefault(fileName)?.CurrentFileStatus ?? FileStatus.NotAvailable;
}
