namespace Spindrift.Dormant;

/// <summary>Data files by name, wherever they come from.</summary>
public interface IFileManager
{
    /// <summary>With the name of the file.</summary>
    event Action<string>? CurrentFileStatusChanged;

    /// <summary>Empty for a name that nobody provides.</summary>
    FileUtils.FileUtilsOpArgs GetFileOpArgs(string fileName);

    FileStatus GetCurrentFileStatus(string fileName);
}

public sealed class FileManager : IFileManager
{
    readonly Dictionary<string, IFileProvider> _providers = [];

    /// <summary>Throws for two of one name.</summary>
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
