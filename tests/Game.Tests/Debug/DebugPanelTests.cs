/*
 * Tests the frame of the developers' panel: the hidden handle that opens it, its tabs, torn-off
 * tools, dropdowns and the plain tool lists. DevelopersGame supplies a running lobby and sends
 * taps through the screen, while some tests click a button directly. The panel belongs to its
 * scene, so a reference to it holds only until the next scene is loaded.
 */
using System.Numerics;
using Spindrift.DebugTools;
using static Spindrift.Tests.DevelopersGame;

namespace Spindrift.Tests;

public sealed class DebugPanelTests
{
    [Theory]
    [InlineData(DebugModel.Settings.release)]
    [InlineData(DebugModel.Settings.playtest)]
    public void Other_builds_have_no_handle_and_a_stray_tool_does_nothing_and_goes(DebugModel.Settings mode)
    {
        using var dev = new DevelopersGame(mode: mode);
        // Inactive objects are searched as well, so a handle that is merely hidden would fail
        // this.
        Assert.Empty(Game.Current.Root.AllBelow<BaseDebugComponent>(inactive: true));

        var tool = new DebugToolDateTimeChanger();
        // Clicks before the first frame has passed, when the tool has had no chance yet to remove
        // itself. The clock must not move even then.
        dev.Game.Add(tool.Build()).FindBelow("+ days")!.Get<Button>()!.Click();
        dev.Game.Step(4);
        Assert.Equal((0, true), (DateTimeProvider.Fix, tool.IsDestroyed));
    }

    [Fact]
    public void Each_scene_has_one_panel_with_its_own_tools()
    {
        using var dev = new DevelopersGame();
        dev.OpenPanel();
        var panel = Panel!;
        Assert.NotNull(Find.First<LevelStarter>());
        Assert.Null(Find.First<LevelWinner>());

        // Tools of a tab that isn't open are not found, so this tap swaps one set for the other.
        dev.Tap(panel.debugToolsView.ToolTabs[1].Object);
        Assert.Null(Find.First<LevelStarter>());
        Assert.NotNull(Find.First<ResourcesGiver>());

        BackKey.Press();
        Assert.Null(Find.First<DebugToolsView>());
        dev.OpenPanel();
        // Back only hides the panel; opening it again must bring the same view and not build a
        // second.
        Assert.Same(panel.debugToolsView, Assert.Single(Find.All<DebugToolsView>()));

        Home.Play(dev.Game);
        Assert.True(panel.IsDestroyed);
        dev.OpenPanel();
        Assert.NotNull(Find.First<LevelWinner>());
    }

    [Fact]
    public void Only_clicks_that_come_close_together_count_also_while_the_time_stands()
    {
        using var dev = new DevelopersGame();
        var handle = Find.First<DebugToolsClickActivator>()!;
        (handle.amountOfClicks, Time.Scale) = (2, 0);
        handle.selfButton.Click();
        // 32 frames of 0.1 seconds make 3.2 seconds, too long for the two clicks to count
        // together. The later one starts a new count, which the third completes.
        dev.Game.Step(32, 0.1f);
        handle.selfButton.Click();
        Assert.False(handle.link!.IsBusy || Panel != null);

        handle.selfButton.Click();
        dev.Until(static () => Panel != null);
    }

    [Fact]
    public void A_torn_off_tool_stays_over_the_game_is_dragged_and_goes_back_to_its_place()
    {
        using var dev = new DevelopersGame();
        var card = dev.Tool<LevelPasser>().Object.Parent!;
        // The place in the panel is the measure for all that follows: tearing off must not move
        // the card, and restoring must bring it back here.
        var place = card.Box!.OnScreen.Centre;
        dev.Tap(card.FindBelow("Detach")!);
        Panel!.Hide();
        dev.Game.Step();
        Assert.True(card.Active);
        Assert.InRange(Vector2.Distance(place, card.Box.OnScreen.Centre), 0, 1);

        // The finger goes 400 units along in two moves, and the card must follow by the same
        // distance, wherever it was gripped.
        var (grip, way) = (card.Find("Title")!.Box!.OnScreen.Centre, new Vector2(0, -400));
        dev.Touch((grip, TouchPhase.Began), (grip + way / 2, TouchPhase.Moved),
            (grip + way, TouchPhase.Moved), (grip + way, TouchPhase.Ended));
        Assert.InRange(Vector2.Distance(place + way, card.Box.OnScreen.Centre), 0, 1);
        dev.Tap(card.FindBelow("Smaller")!);
        Assert.Equal(0.9f, card.Scale.X, 0.001f);

        dev.Tap(card.FindBelow("Restore")!);
        // The panel is still hidden, so a card that has gone back into it is hidden too.
        Assert.False(card.Active);
        Panel.Show();
        dev.Game.Play(1);
        Assert.InRange(Vector2.Distance(place, card.Box.OnScreen.Centre), 0, 1);
        Assert.Equal(Vector3.One, card.Scale);
    }

    [Fact]
    public void A_dropdown_unfolds_and_takes_what_is_tapped()
    {
        using var dev = new DevelopersGame();
        var list = dev.Tool<ResourcesGiver>().resurcesDropdown;
        dev.Tap(list.Object);
        dev.Game.Step();
        dev.Tap(list.Object.FindBelow(list.Options[2])!);
        dev.Game.Step();
        Assert.Equal((2, list.Options[2]), (list.Value, list.Caption));
        // The list with the options must be folded away again after the choice.
        Assert.Null(list.Object.GetBelow<ScrollView>(inactive: false));
    }

    [Fact]
    public void The_plain_lists_show_that_of_the_scene_and_mind_who_has_finished()
    {
        using var dev = new DevelopersGame();
        DebugToolsList wrong = new(), right = new();
        // The two names differ only in the case of a letter; the list named exactly like the scene
        // is the one to open.
        var provider = new DebugToolsProvider { toolSelector = [new("lobby", wrong), new("Lobby", right)] };
        var used = 0;
        BaseDebugTool tool = new() { currentActivateAction = () => used++ }, other = new();
        dev.Game.Add(new SceneObject("Lists")
        {
            provider, new SceneObject("Wrong", active: false) { wrong }, new SceneObject("Right", active: false) { right },
        });
        dev.Game.Step(4);
        provider.ActivateTools();
        Assert.Equal((false, true), (wrong.IsOn, right.IsOn));

        // The message is due when a tool reports its end though another was activated; it must be
        // expected before that happens.
        dev.Game.Expect("completed tool is not the same", times: 1);
        tool.ActivateTool();
        other.OnMessageClosed();
        // The first Close turns off the list and leaves the provider on, and only the second turns
        // off the provider.
        right.Close();
        Assert.Equal((1, false, true), (used, right.IsOn, provider.IsOn));
        right.Close();
        Assert.False(provider.IsOn);
    }
}
