using Spindrift.App;
using Spindrift.Lobby;
using Spindrift.Tools;

namespace Spindrift.Tests;

public sealed class SideColumnTests
{
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1920, 1080)]
    public void In_a_full_lobby_every_button_comes_into_sight_and_none_covers_anything(int width, int height)
    {
        using var game = TestGame.Start(new Devices { Window = new QuietWindow { Width = width, Height = height } });
        Playthrough.Connected(new SpindriftApp { Scene = "lobby-full" }).BeginAndLoad();
        game.Play(1.5f);
        Rect[] home = [.. BarWindowController.Instance!.MainMenu.Object.AllBelow<Button>(inactive: false).Select(Area)];
        foreach (var column in Find.All<SideColumn>().ToArray())
        {
            var buttons = column.Object.AllBelow<SideButton>(inactive: false);
            var (unseen, first) = (buttons.ToHashSet(), buttons[0]);
            do
            {
                SideButton[] shown = [.. buttons.Where(column.Shows)];
                Assert.Equal(3, shown.Length);
                Assert.Equal(buttons.Except(shown).Any(static button => button.Notice != ""),
                    column.More.Object.Parent!.GetBelow<Badge>(inactive: true)!.Text == "!");
                Rect[] areas = [.. shown.Select(Area), Area(column.More)];
                Assert.All(areas, area => Assert.Single(areas.Concat(home), other => Overlap(area, other)));
                Assert.True(unseen.RemoveWhere(shown.Contains) > 0);
                column.More.Click();
                game.Play(0.6f);
            }
            while (unseen.Count > 0);
            Assert.True(column.Shows(first));
        }
        Assert.Equal(0, Garbage.Of(() => game.Step(3)));
    }

    static Rect Area(Component part) => part.Object.Box!.OnScreen;

    static bool Overlap(Rect a, Rect b) => a.Min.X < b.Max.X && b.Min.X < a.Max.X && a.Min.Y < b.Max.Y && b.Min.Y < a.Max.Y;
}
