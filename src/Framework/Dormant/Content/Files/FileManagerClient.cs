namespace Spindrift.Dormant;

/// <summary>Example of a class that waits for a file to load.</summary>
public class FileManagerClient(IFileManager fileManager, string fileName)
{
    public void DoSomething()
    {
        if (fileManager.GetCurrentFileStatus(fileName) == FileStatus.Loading) fileManager.CurrentFileStatusChanged += OnChanged;
    }

    protected virtual void DoSomethingWithFile() { }

    void OnChanged(string changed)
    {
        if (changed != fileName) return;
        fileManager.CurrentFileStatusChanged -= OnChanged;
        DoSomethingWithFile();
    }
}
