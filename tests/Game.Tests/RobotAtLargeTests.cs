using Spindrift.App;
using Spindrift.Tools;

namespace Spindrift.Tests;

public class RobotAtLargeTests
{
    [Fact]
    public void The_game_is_played_for_a_quarter_of_an_hour_without_a_finding_and_alike_from_the_same_seed()
    {
        Playthrough first = new(seed: 1), second = new(seed: 1);
        RobotTests.AssertNone(first.Play(TimeSpan.FromMinutes(15)));
        Assert.InRange(first.Diary.Pressed.Count, 10, int.MaxValue);
        Assert.InRange(first.Diary.Windows.Count, 2, int.MaxValue);

        RobotTests.AssertNone(second.Play(TimeSpan.FromMinutes(15)));
        Assert.Equal(first.Diary.LastDeeds, second.Diary.LastDeeds);
    }
}

public class RobotsDaysTests
{
    [Fact]
    public void A_newcomer_plays_three_days_with_kills_and_loses_nothing()
    {
        var playthrough = new Playthrough(seed: 4);
        RobotTests.AssertNone(playthrough.PlayDays(3));
        Assert.InRange(playthrough.Diary.Runs, 10, int.MaxValue);
    }
}

/// <summary>The cases of one class run one after another, so the gallery is pressed in two halves, side by side.</summary>
public static class PressedGalleryTests
{
    public static TheoryData<string> Half(int which) => [.. GalleryTests.Names().Where((name, i) => i % 2 == which && !IsPanel(name))];

    /// <summary>The developers' panel has buttons that stop the time and freeze the game.</summary>
    static bool IsPanel(string name) => name.StartsWith("debug-", StringComparison.Ordinal);

    static void Press(string name)
    {
        var playthrough = new Playthrough(seed: 1) { App = () => Playthrough.Connected(new SpindriftApp { Scene = name }) };
        var finding = playthrough.Play(TimeSpan.FromSeconds(20));
        // That one's buttons are there to log errors, and the SDK's panel can ask a service for what it refuses.
        var isRefusal = name == "sdk-debug" && finding?.What.Contains("sending not supported", StringComparison.Ordinal) == true;
        var isRaw = GalleryTests.ShowsRawText.Contains(name) && finding?.What == Playthrough.Misprints;
        if (name != "crash" && !isRefusal && !isRaw) RobotTests.AssertNone(finding);
    }

    public class Even
    {
        [Theory]
        [MemberData(nameof(Half), 0, MemberType = typeof(PressedGalleryTests))]
        public void A_scene_of_the_gallery_may_be_pressed(string name) => Press(name);
    }

    public class Odd
    {
        [Theory]
        [MemberData(nameof(Half), 1, MemberType = typeof(PressedGalleryTests))]
        public void A_scene_of_the_gallery_may_be_pressed(string name) => Press(name);
    }
}
