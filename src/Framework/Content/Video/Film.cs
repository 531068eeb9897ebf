namespace Spindrift.Framework;

/// <summary>
/// What a video is in this game: a scene in code that runs for so many seconds, known by the name of a file. The game stands still
/// behind it, so it goes by unscaled time. The sound sources in it are its sound track.
/// </summary>
/// <param name="Build">Returns a fresh tree for the reference canvas.</param>
public sealed record Film(float Seconds, Func<SceneObject> Build)
{
    /// <summary>From now on a file of this name plays the film, in whichever folder and with whichever extension.</summary>
    public static void Add(string fileName, Film film) => Resources.Register(ShelfName(fileName), film);

    /// <summary>Null is a missing file.</summary>
    public static Film? Find(string path) => Resources.Load<Film>(ShelfName(path));

    /// <summary>The file's name up to its first dot.</summary>
    internal static string NameOf(string path) => Path.GetFileName(path).Split('.')[0];

    static string ShelfName(string path) => $"Films/{NameOf(path)}";
}
