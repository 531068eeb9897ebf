namespace Spindrift.Tests;

/// <summary>What is installed with the game, but for its code, in a folder of its own where a test may damage it.</summary>
sealed class InstalledCopy : IDisposable
{
    readonly PlainMachine _place = new();

    public InstalledCopy()
    {
        foreach (var file in Directory.GetFiles(AppContext.BaseDirectory, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(AppContext.BaseDirectory, file);
            if (Path.GetExtension(name) is ".dll" or ".pdb" || name.StartsWith("runtimes", StringComparison.Ordinal)) continue;
            var copy = Path.Combine(Folder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    public string Folder => _place.WritableFolder;

    public TestGame Start() => TestGame.Start(new Devices { Machine = new PlainMachine { PackagedFolder = Folder } });

    public void Dispose() => _place.Dispose();
}
