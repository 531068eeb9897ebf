namespace Spindrift.Desktop;

/// <summary>Where the game may write. A temporary one is gone afterwards.</summary>
public sealed class DataFolder : IDisposable
{
    readonly bool _isTemporary;

    DataFolder(string path, bool isTemporary)
    {
        Path = path;
        _isTemporary = isTemporary;
    }

    public string Path { get; }

    /// <summary>The folder in the player's home that belongs to a program.</summary>
    public static DataFolder Of(string program)
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        return new DataFolder(Directory.CreateDirectory(System.IO.Path.Combine(home, program)).FullName, isTemporary: false);
    }

    public static DataFolder Temporary() => new(Directory.CreateTempSubdirectory().FullName, isTemporary: true);

    public void Dispose()
    {
        if (_isTemporary) Directory.Delete(Path, recursive: true);
    }
}
