namespace Spindrift.Framework;

/// <summary>
/// A video in this game: a scene in code with a fixed length, registered under a file name. The game is paused meanwhile, so it uses
/// unscaled time. Its sound sources are the sound track.
/// </summary>
/// <param name="Build">Returns a new scene tree for the reference canvas.</param>
public sealed record Film(float Seconds, Func<SceneObject> Build)
{
    /// <summary>Registers a film. It plays for any path with this file name, whatever the folder and extension.</summary>
    public static void Add(string fileName, Film film) => Resources.Register(ShelfName(fileName), film);

    /// <summary>The film for a path; null if there is none, like a missing file.</summary>
    public static Film? Find(string path) => Resources.Load<Film>(ShelfName(path));

    /// <summary>The file's name up to the first dot.</summary>
    internal static string NameOf(string path) => Path.GetFileName(path).Split('.')[0];

    static string ShelfName(string path) => $"Films/{NameOf(path)}";
}
