namespace Spindrift.Gameplay;

/// <summary>Text files in the application's writable folder, by name.</summary>
public interface ISandboxFileStorage
{
    bool Exists(string file);

    string ReadAllText(string file);

    void WriteAllText(string file, string contents);

    void Delete(string file);

    /// <summary>Renames a file that cannot be read, so that its content is kept but no longer in use.</summary>
    void SetAside(string file);
}
