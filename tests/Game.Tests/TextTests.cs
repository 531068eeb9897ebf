using System.Globalization;
using System.Text.RegularExpressions;
using Spindrift.App;
using Spindrift.Dormant;

namespace Spindrift.Tests;

/// <summary>The texts that the game ships.</summary>
public sealed partial class TextTests
{
    static readonly string[] s_columns = ["key", "English", "Russian", "German", "French", "Portuguese"];

    /// <summary>Of the repository.</summary>
    internal static string Root { get; } = FindRoot();

    [Fact]
    public void Every_text_is_there_in_all_languages_with_the_same_places_for_values()
    {
        var faults = new List<string>();
        var keys = new HashSet<string>();
        foreach (var file in Directory.GetFiles(Path.Combine(Root, "content", "texts"), "*.tsv"))
        {
            var rows = File.ReadAllLines(file);
            if (!rows[0].Split('\t').SequenceEqual(s_columns)) faults.Add($"{Path.GetFileName(file)}: the columns should be {string.Join(", ", s_columns)}");
            for (var i = 1; i < rows.Length; i++)
            {
                var cells = rows[i].Split('\t');
                var where = $"{Path.GetFileName(file)}, line {i + 1} ({cells[0]}): ";
                if (!keys.Add(cells[0])) faults.Add(where + "the key was there before");
                if (cells.Length != s_columns.Length) faults.Add(where + $"{cells.Length} columns in place of {s_columns.Length}");
                else faults.AddRange(Faults(cells).Select(fault => where + fault));
            }
        }
        Assert.Empty(faults);
    }

    [Fact]
    public void Every_key_that_the_code_asks_for_has_a_text()
    {
        using var game = TestGame.Start();
        LanguageService.Start(Path.Combine(AppContext.BaseDirectory, "texts"));
        var missing =
            from file in Directory.GetFiles(Path.Combine(Root, "src"), "*.cs", SearchOption.AllDirectories)
            from Match call in AskedKey().Matches(File.ReadAllText(file))
            where !Localization.Exists(call.Groups[1].Value)
            select $"{Path.GetFileName(file)}: {call.Groups[1].Value}";
        Assert.Empty(missing);
    }

    [Fact]
    public void A_text_that_does_not_fit_its_values_is_shown_as_it_stands()
    {
        using var game = TestGame.Start();
        var texts = new VornelLocalization();
        Assert.Equal("{1} left", texts.Format("{1} left", 5));
        Assert.Contains(game.Log, line => line.Text.StartsWith("Localization: bad format for '{1} left'"));
        Assert.Equal("{0}", texts.Format("{0}"));
    }

    static IEnumerable<string> Faults(string[] cells)
    {
        var places = Places(cells[1]);
        for (var i = 0; i < cells.Length; i++)
        {
            var text = cells[i];
            if (text == "" || text != text.Trim()) yield return $"{s_columns[i]} is empty or has spaces around it";
            if (i > 0 && Places(text) != places) yield return $"{s_columns[i]} has the places \"{Places(text)}\", not \"{places}\"";
            if (i > 0 && !CanFormat(text)) yield return $"{s_columns[i]} has a brace that stands alone";
            if (text.Count(c => c == '<') != text.Replace(" > ", "").Count(c => c == '>')) yield return $"{s_columns[i]} has a broken tag";
        }
    }

    static string Places(string text) => string.Join(' ', Place().Matches(text).Select(match => match.Value).Distinct().Order());

    static bool CanFormat(string text)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, [.. Enumerable.Repeat<object>(1, 10)]) != "";
        }
        catch (FormatException)
        {
            return false;
        }
    }

    static string FindRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Spindrift.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }

    [GeneratedRegex(@"\{\d+")]
    private static partial Regex Place();

    [GeneratedRegex(@"(?:\bLoc\.Get|\bLoc\.Format|\bLocalization\.Get|\.Key|\.NoteKey|\bnew LocalizedText)\(\s*""([^""]+)""")]
    private static partial Regex AskedKey();
}
