using Spindrift.Desktop;

namespace Spindrift.Tests;

public sealed class WindowPlaceTests
{
    /// <summary>Two displays side by side, the second smaller and lower.</summary>
    static readonly WindowPlace[] s_displays = [new(0, 0, 1920, 1080), new(1920, 200, 1280, 800)];

    [Theory]
    [InlineData("300 60 540 960", "300 60 540 960")]
    [InlineData("2000 300 400 640", "2000 300 400 640")]
    [InlineData("-200 -100 540 960", "0 40 540 960")]            // half off the screen
    [InlineData("1800 300 540 640", "1920 300 540 640")]         // mostly on the second
    [InlineData("2400 900 540 960", "2400 240 540 760")]         // larger than what has room there
    [InlineData("4000 100 540 960", null)]                       // on a display that is gone
    [InlineData("0 -960 540 960", null)]
    public void A_window_comes_back_where_it_can_be_seen_whole(string left, string? found) =>
        Assert.Equal(found, WindowPlace.Read(left)?.On(s_displays)?.ToString());

    [Theory]
    [InlineData("")]
    [InlineData("300 60 540")]
    [InlineData("300 60 0 960")]
    [InlineData("300 60 540 99999999999")]
    [InlineData("-2147483648 60 540 960")]
    [InlineData("somewhere")]
    public void What_is_no_place_is_ignored(string text) => Assert.Null(WindowPlace.Read(text));
}
