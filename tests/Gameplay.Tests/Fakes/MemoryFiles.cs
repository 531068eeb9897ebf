/*
 * Keeps files as strings in a dictionary, so that storage can be tested and inspected without a
 * disk.
 */
using Spindrift.Gameplay;

namespace Spindrift.Tests;

sealed class MemoryFiles : ISandboxFileStorage
{
    public Dictionary<string, string> Files { get; } = [];

    public bool IsFull { get; set; }

    public bool Exists(string file) => Files.ContainsKey(file);

    public string ReadAllText(string file) => Files[file];

    /// <summary>
    /// The throw comes before the assignment, so a full disk leaves the old contents in place.
    /// </summary>
    public void WriteAllText(string file, string contents) => Files[file] = IsFull ? throw new IOException("The disk is full") : contents;

    public void Delete(string file) => Files.Remove(file);

    public void SetAside(string file)
    {
        if (Files.Remove(file, out var text)) Files[file + ".broken1"] = text;
    }
}
