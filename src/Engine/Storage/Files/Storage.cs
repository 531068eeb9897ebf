using System.Text;

namespace Spindrift.Engine;

/// <summary>Functions for every kind of storage.</summary>
public static class Storage
{
    // Bytes that are not valid text make a file unreadable instead of turning into question marks.
    static readonly UTF8Encoding s_strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <summary>The content of a file as text, or null when there is none.</summary>
    public static string? Read(this IStorage storage, string name) => storage.ReadBytes(name) is { } bytes ? TextOf(bytes) : null;

    public static void Write(this IStorage storage, string name, string text) => storage.Write(name, Encoding.UTF8.GetBytes(text));

    /// <summary>Renames a file that cannot be read, so that nothing in it is lost.</summary>
    public static void SetAside(this IStorage storage, string name)
    {
        if (storage.Exists(name)) storage.Move(name, NameAside(name, storage.Exists));
    }

    /// <summary>
    /// Whether a write failed because the disk or the quota is full. Messages differ by system and language, so it looks at the codes.
    /// </summary>
    public static bool IsDiskFull(Exception e) => e is IOException && (OperatingSystem.IsWindows()
        ? (e.HResult & 0xFFFF) is 39 or 112 or 1295
        : e.HResult == 28 || e.HResult == (OperatingSystem.IsLinux() ? 122 : 69));      // no space; over the quota

    /// <summary>A free name for keeping a damaged file or record; earlier ones stay.</summary>
    internal static string NameAside(string name, Func<string, bool> isTaken)
    {
        var number = 1;
        while (isTaken($"{name}.broken{number}")) number++;
        return $"{name}.broken{number}";
    }

    /// <summary>Decodes text, without the byte order mark that some editors put in front.</summary>
    internal static string TextOf(ReadOnlySpan<byte> bytes) => s_strict.GetString(bytes.StartsWith("\uFEFF"u8) ? bytes[3..] : bytes);

    /// <summary>
    /// The one spelling of a file name. Names may come from servers, so one that leads outside on any system is refused on all.
    /// </summary>
    internal static string Checked(string name)
    {
        var plain = name.Replace('\\', '/');
        foreach (var part in plain.AsSpan().Split('/'))
            if (plain.AsSpan(part).TrimEnd(". ").IsEmpty || plain.AsSpan(part).ContainsAny(':', '\0'))
                throw new ArgumentException($"\"{name}\" names no file of the game's storage", nameof(name));
        return plain;
    }
}
