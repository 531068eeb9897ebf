namespace Spindrift.Gameplay;

/// <summary>Text files in the application's writable folder, by name.</summary>
public interface ISandboxFileStorage
{
    bool Exists(string file);

    string ReadAllText(string file);

    void WriteAllText(string file, string contents);

    void Delete(string file);

    /// <summary>Puts a file that cannot be read out of the way, so that nothing in it is lost.</summary>
    void SetAside(string file);
}
