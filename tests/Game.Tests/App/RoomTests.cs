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
    public void Nothing_that_lives_uses_what_sleeps() => Assert.DoesNotContain(
        Files(Source()).Where(static file => !file.Split(Path.DirectorySeparatorChar).Contains("Dormant")),
        static file => Dormant().IsMatch(File.ReadAllText(file)));

    static string Source([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(here, "../../../../src"));

    static IEnumerable<string> Files(string folder) => Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
        .Where(static file => !file.Split(Path.DirectorySeparatorChar).Contains("obj"));

    /// <summary>A whole room that a file brings in, or one type of it by its full name.</summary>
    [GeneratedRegex(@"^using Spindrift\.(?<room>\w+);|(?<![\w.])(?:Spindrift\.)?(?<room>\w+)\.(?<type>[A-Z]\w+)", RegexOptions.Multiline)]
    private static partial Regex NamedRoom();

    [GeneratedRegex(@"(?<!\w)Dormant(?:;|\.[A-Z])")]
    private static partial Regex Dormant();
}
