/*
 * Builds the providers in a property initializer, which runs before the constructor body
 * subscribes, so status changes raised while a provider is being constructed are not logged.
 */
namespace Spindrift.Dormant;

/// <summary>Example of a file manager with one provider of each kind.</summary>
public sealed class FileManagerCompositior
{
    public FileManagerCompositior() =>
        fileManager.CurrentFileStatusChanged += static name => DebugConsole.Log($"Current file status changed: {name}");

    /// <summary>
    /// The third provider is found under "file4.txt", its destination name, not under "file3.txt".
    /// </summary>
    public IFileManager fileManager { get; } = new FileManager(
    [
        new SimpleBundleFileProvider("file1.txt", FileUtils.FileContentType.binaryData),
        new SimpleSandboxFileProvider("file2.txt", FileUtils.FileContentType.textData),
        new BundleToSandboxFileProvider("file3.txt", "file4.txt", FileUtils.FileContentType.textData, bundleFileVersion: 2),
        new WebFileProvider("file5.txt", "file6.txt", FileUtils.FileContentType.binaryData, bundleFileVersion: 4),
    ]);
}
