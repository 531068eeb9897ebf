using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// The game's texts by key, in the player's language. They are read from files of tab-separated columns, one
/// for the keys and one for each language, which the first line names. "\n" in a text begins a new line.
/// </summary>
public static class Localization
{
    const string Remembered = "language", FirstLanguage = "English";

    sealed class Table
    {
        public readonly HashSet<string> Faults = [];
        public readonly Dictionary<string, string> Texts = [];
        public readonly List<string> Languages = [];
        public string? Folder, Language;
    }

    static Table Current => Game.Shared<Table>();

    /// <summary>The languages of the texts, in the order of the first file's columns.</summary>
    public static IReadOnlyList<string> knownLanguages => Current.Languages;

    /// <summary>
    /// The current language, by the name of its column. Setting it loads its texts and is remembered for the next launch.
    /// </summary>
    public static string language
    {
        get => Current.Language ?? Preferences.GetText(Remembered, FirstLanguage);
        set
        {
            Preferences.Set(Remembered, value);
            if (Current.Folder is { } folder) Load(folder);
        }
    }

    /// <summary>Reads every .tsv file of a folder.</summary>
    public static void Load(string folder)
    {
        var table = Current;
        table.Folder = folder;
        table.Language = Preferences.GetText(Remembered, FirstLanguage);
        table.Texts.Clear();
        if (!Directory.Exists(folder))
        {
            Complain(table, $"There are no texts in {folder}. {FileFaults.Advice}");
            return;
        }
        var files = Directory.GetFiles(folder, "*.tsv");
        Array.Sort(files, StringComparer.Ordinal);
        foreach (var file in files)
        {
            try
            {
                var text = File.ReadAllText(file);
                var isOurs = text.StartsWith("key\t", StringComparison.Ordinal);
                if (isOurs) Read(table, text.Split(['\r', '\n']));
                // Bytes that are not valid text are read as U+FFFD.
                if (!isOurs || !text.EndsWith('\n') || text.AsSpan().ContainsAny('\0', '\uFFFD'))
                    Complain(table, $"{Path.GetFileName(file)} is damaged, so some texts are missing. {FileFaults.Advice}");
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Complain(table, $"The texts of {Path.GetFileName(file)} are missing: {e.Message} {FileFaults.Advice}");
            }
        }
    }

    /// <summary>The text of a key. Falls back to the first language, then to the key itself; null before any texts are loaded.</summary>
    public static string? Get(string key) =>
        Current.Folder is null ? null : Current.Texts.TryGetValue(key, out var text) ? text : key;

    public static bool Exists(string key) => Current.Texts.ContainsKey(key);

    /// <summary>Logs a fault once, although the files are read again with each change of language.</summary>
    static void Complain(Table table, string fault)
    {
        if (table.Faults.Add(fault)) Log.Error(fault);
    }

    static void Read(Table table, string[] rows)
    {
        var column = -1;
        foreach (var row in rows)
        {
            if (row == "") continue;
            var cells = row.Split('\t');
            if (column < 0)
            {
                column = FindColumn(table, cells);
                continue;
            }
            var text = column < cells.Length && cells[column] != "" ? cells[column] : cells.Length > 1 ? cells[1] : "";
            table.Texts[cells[0]] = text.Replace("\\n", "\n");
        }
    }

    /// <summary>The index of the current language's column, or of the first language's.</summary>
    static int FindColumn(Table table, string[] names)
    {
        for (var i = 1; i < names.Length; i++)
            if (!table.Languages.Contains(names[i])) table.Languages.Add(names[i]);
        return Math.Max(1, Array.IndexOf(names, table.Language, 1));
    }
}
