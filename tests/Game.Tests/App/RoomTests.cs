using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Spindrift.Tests;

/// <summary>Who may use whom, read from the source.</summary>
public sealed partial class RoomTests
{
    /// <summary>A feature uses those before it, never those behind it. The gallery shows them side by side and knows all.</summary>
    static readonly string[] s_order =
    [
        "Reports", "Upgrades", "PlayerData", "Level", "Campaign", "Lobby", "Ads", "Shop", "Offers", "AdOffers", "Meta", "Settings",
        "Engagement", "Leaderboards", "LiveOps", "Analytics", "Modes", "Sdk", "Debug", "App",
    ];

    [Fact]
    public void Features_use_only_those_before_them()
    {
        var game = Path.Combine(Source(), "Game");
        var folders = Directory.GetDirectories(game).Select(static path => Path.GetFileName(path));
        Assert.Equal(s_order.Order(), folders.Except(["bin", "obj", "Dormant", "Gallery"]).Order());
        var types = Files(game).Select(file => (RoomOf(file), Path.GetFileNameWithoutExtension(file))).ToHashSet();
        Assert.Empty(
            from file in Files(game)
            let room = Array.IndexOf(s_order, RoomOf(file))
            where room >= 0 && !file.EndsWith("Scenes.cs", StringComparison.Ordinal)
            from Match use in NamedRoom().Matches(File.ReadAllText(file))
            let other = use.Groups["room"].Value
            where Array.IndexOf(s_order, other) > room && (!use.Groups["type"].Success || types.Contains((other, use.Groups["type"].Value)))
            select $"{Path.GetRelativePath(game, file)} uses {other}");

        string RoomOf(string file) => Path.GetRelativePath(game, file).Split(Path.DirectorySeparatorChar)[0];
    }

    [Fact]
    public void Nothing_that_lives_uses_what_sleeps() => Assert.Empty(
        from file in Files(Source()) where Lives(file) && Dormant().IsMatch(File.ReadAllText(file)) select Path.GetFileName(file));

    [Fact]
    public void What_sleeps_is_no_part_of_a_living_class() => Assert.Empty(
        from file in Files(Source())
        where !Lives(file) && !File.ReadAllText(file).Contains("namespace Spindrift.Dormant;", StringComparison.Ordinal)
        select Path.GetFileName(file));

    /// <summary>
    /// A type that no other living one names belongs into a folder Dormant. Extensions are used without the name of their class.
    /// </summary>
    [Fact]
    public void What_nothing_living_uses_sleeps()
    {
        var types = Files(Source()).Where(Lives).Select(static file => Comment().Replace(File.ReadAllText(file), ""))
            .SelectMany(static source => Declaration().Split(source)).ToLookup(static text => TypeName().Match(text).Value);
        var users = types.SelectMany(Words).CountBy(static word => word).ToDictionary();
        Assert.Empty(
            from type in types
            where type.Key != "" && users[type.Key] == 1 && !type.Any(static text => Extension().IsMatch(text))
            select type.Key);

        static IEnumerable<string> Words(IEnumerable<string> texts) =>
            texts.SelectMany(static text => Word().Matches(text)).Select(static word => word.Value).Distinct();
    }

    static bool Lives(string file) => !file.Split(Path.DirectorySeparatorChar).Contains("Dormant");

    static string Source([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(here, "../../../../src"));

    static IEnumerable<string> Files(string folder) => Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
        .Where(static file => !file.Split(Path.DirectorySeparatorChar).Contains("obj"));

    /// <summary>A whole room that a file brings in, or one type of it by its full name.</summary>
    [GeneratedRegex(@"^using Spindrift\.(?<room>\w+);|(?<![\w.])(?:Spindrift\.)?(?<room>\w+)\.(?<type>[A-Z]\w+)", RegexOptions.Multiline)]
    private static partial Regex NamedRoom();

    [GeneratedRegex(@"(?<!\w)Dormant(?:;|\.[A-Z])")]
    private static partial Regex Dormant();

    [GeneratedRegex("(?<!:)//.*")]
    private static partial Regex Comment();

    /// <summary>The start of each type that is in no other.</summary>
    [GeneratedRegex("^(?=(?:[a-z]+ )*(?:class|struct|interface|enum|record|delegate) )", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex(@"(?<=^(?:[a-z]+ )*(?:class|struct|interface|enum|record|delegate [^(]+?) )(?!struct )\w+?(?=Attribute\b|\b)")]
    private static partial Regex TypeName();

    /// <summary>A word, or an attribute's name in its short form.</summary>
    [GeneratedRegex(@"\w+?(?=Attribute\b|\b)")]
    private static partial Regex Word();

    [GeneratedRegex(@"\(\s*this \w|\bextension\(")]
    private static partial Regex Extension();
}
