namespace Spindrift.Dormant;

/// <summary>An example of somebody who waits for a file that is still loading.</summary>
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
