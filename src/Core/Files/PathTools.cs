namespace Spindrift.Core;

public static class PathTools
{
    static readonly char[] s_separators = ['/', '\\'];

    /// <summary>The folders that both paths begin with; a separator before the first one is lost.</summary>
    public static string LongestCommonPrefix(string path1, string path2)
    {
        var (parts, others) = (path1.Split(s_separators), path2.Split(s_separators));
        var count = 0;
        while (count < parts.Length && count < others.Length && parts[count] == others[count]) count++;
        return Path.Combine(parts[..count]);
    }

    /// <summary>
    /// A file in a folder or somewhere below it. Null when the name leads out of the folder: names may come from servers.
    /// </summary>
    public static string? Inside(string folder, string name)
    {
        if (name.Contains('\0')) return null;
        var path = Path.GetFullPath(Home(folder) + name);
        return NameInside(folder, path) != null ? path : null;
    }

    /// <summary>The way from a folder to a path below it, with "/" on every system; null for a path that lies elsewhere.</summary>
    public static string? NameInside(string folder, string path)
    {
        var (home, full) = (Home(folder), Path.GetFullPath(path));
        return full.StartsWith(home, StringComparison.Ordinal) ? full[home.Length..].Replace(Path.DirectorySeparatorChar, '/') : null;
    }

    static string Home(string folder) => Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
}
