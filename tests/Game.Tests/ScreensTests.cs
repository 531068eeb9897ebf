using Spindrift.App;
using Spindrift.Outside;
using Spindrift.Tools;

namespace Spindrift.Tests;

public class ScreensTests
{
    [Fact]
    public void Every_name_is_that_of_a_component_or_of_a_popup()
    {
        using var game = TestGame.Start();
        new SpindriftApp().BeginAndLoad();
        Type[] rooms =
        [
            typeof(SpindriftApp), typeof(HouseAds), typeof(Popup), typeof(PublisherSdk.RateUsPopup), typeof(LevelManager), typeof(Toast),
        ];
        var components = rooms.SelectMany(static known => known.Assembly.GetTypes())
            .Where(static type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract).Select(static type => type.Name);
        Assert.DoesNotContain(Screens.All.Except(components), static name => !PopupsList.Current.IsPopupExist(name));
    }

    [Theory]
    [InlineData("shown", true)]
    [InlineData("switched off", false)]
    [InlineData("faded", false)]
    [InlineData("outside of the window", false)]
    [InlineData("empty", false)]
    public void A_screen_counts_only_while_something_of_it_is_seen(string state, bool counts)
    {
        var box = Box.At(state == "outside of the window" ? 3000 : 0, 0, 100, 100);
        var content = new SceneObject("Content", box, active: state != "switched off")
        {
            new Toast(), new CanvasGroup { Alpha = state == "faded" ? 0 : 1 }, new Image { Enabled = state != "empty" },
        };
        using var game = TestGame.Start(() => new SceneObject("Canvas", Box.Fill()) { new Canvas(), content });
        game.Step();
        HashSet<string> reached = [];
        Screens.Note(reached);
        Assert.Equal(counts, reached.Contains(nameof(Toast)));
    }
}
