namespace Spindrift.Core;

public static class PathTools
{
    static readonly char[] s_separators = ['/', '\\'];

    /// <summary>The folders that both paths begin with, without a leading separator.</summary>
    public static string LongestCommonPrefix(string path1, string path2)
    {
        var (parts, others) = (path1.Split(s_separators), path2.Split(s_separators));
        var count = 0;
        while (count < parts.Length && count < others.Length && parts[count] == others[count]) count++;
        return Path.Combine(parts[..count]);
    }

    /// <summary>
    /// The full path of a file in a folder or below it. Null when the name leads out of the folder, since names may come from servers.
    /// </summary>
    public static string? Inside(string folder, string name)
    {
        if (name.Contains('\0')) return null;
        var path = Path.GetFullPath(Home(folder) + name);
        return NameInside(folder, path) != null ? path : null;
    }

    /// <summary>The part of a path below a folder, with "/" on every system; null for a path outside of it.</summary>
    public static string? NameInside(string folder, string path)
    {
        var (home, full) = (Home(folder), Path.GetFullPath(path));
        return full.StartsWith(home, StringComparison.Ordinal) ? full[home.Length..].Replace(Path.DirectorySeparatorChar, '/') : null;
    }

    static string Home(string folder) => Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
}
