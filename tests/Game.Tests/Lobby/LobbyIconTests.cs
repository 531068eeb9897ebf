using Spindrift.Lobby;
using static Spindrift.Lobby.LobbyIconContainerManager;

namespace Spindrift.Tests;

public sealed class LobbyIconTests : PopupTest
{
    int _clicks;

    static LobbyIconContainerManager Placer => Resolver.Need<LobbyIconContainerManager>();

    [Fact]
    public void One_call_gives_a_button_that_counts_down_shows_what_waits_and_goes_with_its_time()
    {
        var (waiting, heard) = (1, new List<BaseLobbyIcon>());
        Placer.OnIconClicked += heard.Add;
        var icon = LobbyIcons.Add("present", Icons.Gift, "free", () => _clicks++, Running(5), () => waiting)!;
        _game.Play(0.5f);
        var button = icon.Object.Get<SideButton>()!;
        Assert.Equal(("Free", "!"), (button.Text, button.Notice));
        Assert.Matches("^00:0[45]$", button.Timer);

        waiting = 3;
        Tap(icon.Object.GetBelow<PushButton>(inactive: false)!);
        Assert.Equal((1, "3"), (_clicks, button.Notice));
        Assert.Equal([icon], heard);

        _game.Play(6);
        icon.Show();
        _game.Step();
        Assert.False(icon.Object.Parent!.ActiveSelf);

        Assert.Same(icon, Add("present", timer: Running(3 * 86400 + 1800)));
        _game.Step();
        Assert.Equal((true, "3d 00h"), (icon.Object.Active, button.Timer));
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_timer_that_does_not_run_hides_only_an_icon_that_closes_with_it(bool closes, bool isSeen)
    {
        var icon = Add("offer")!;
        icon.Init(null, new NotScriptletTimer(), closes);
        icon.Show();
        _game.Step();
        Assert.Equal(isSeen, icon.Object.Active);
    }

    [Fact]
    public void The_right_side_fills_first_and_an_icon_that_wants_a_full_side_gets_no_other()
    {
        var (right, left) = ((LobbyIconPanel)Placer.panels[0], (LobbyIconPanel)Placer.panels[1]);
        for (var i = 0; right.CanAddIcon; i++) Add($"any {i}")!.Hide();
        var before = left.Count;
        Assert.Null(Add("right", Panel.right));
        Assert.Null(Add("top", Panel.top));
        Assert.NotNull(Add("one more"));
        Assert.Equal((8, before + 1), (right.Count, left.Count));
    }

    [Theory]
    [InlineData("A")]
    [InlineData("Lost")]
    public void What_comes_while_a_popup_opens_is_seen_once_that_has_closed_or_failed(string popup)
    {
        if (popup == "Lost") _game.Allow("Lost");
        var (old, late) = (Add("old")!, default(BaseLobbyIcon));
        Manager.OpenPopupStarted += _ => late = Add("late");
        Ask(popup);
        while (late is null) _game.Step();
        Assert.Equal((true, false), (old.Object.Active, late.Object.Active));
        Settle();
        if (Manager.ActivePopup != null)
        {
            Assert.False(late.Object.Active);
            Back();
        }
        Assert.True(late.Object.Active);
    }

    [Fact]
    public void Icons_stand_in_the_order_of_their_priorities_and_close_up_over_a_hidden_one()
    {
        var (first, second) = (Add("first", Panel.left)!, Add("second", Panel.left)!);
        var urgent = Placer.AddIcon("urgent", () => Template(new BaseLobbyIcon { panel = Panel.left, priorityInPanel = 0 }))!;
        _game.Play(1);
        Assert.True(Height(urgent) > Height(first) && Height(first) > Height(second));
        var place = Height(first);
        first.Hide();
        _game.Step();
        Assert.Equal(place, Height(second), 0.1f);

        static float Height(BaseLobbyIcon icon) => icon.Object.Parent!.Position.Y - Placer.panels[1].Object.Box!.Rect.Top;
    }

    [Fact]
    public void A_name_is_free_again_when_its_icon_is_removed_destroyed_or_replaced_and_the_old_one_never_covers_the_new()
    {
        var removed = Add("x")!;
        var cell = removed.Object.Parent;
        Assert.Same(removed, Placer.RemoveIcon("x"));
        var destroyed = Add("x")!;
        removed.Show();
        Assert.Equal((cell, false), (destroyed.Object.Parent, removed.Object.Active));

        destroyed.Object.Destroy();
        _game.Step();
        Assert.False(cell!.ActiveSelf);
        var (replaced, last) = (Add("x")!, new BaseLobbyIcon());
        Template(last);
        Assert.True(Placer.AddIconInstance("x", last));
        _game.Step();
        Assert.Equal((false, true), (replaced.Object.Active, last.Object.Active));
        Assert.Same(last, Assert.Single(cell.Children).Get<BaseLobbyIcon>());
    }

    [Fact]
    public void Icons_come_and_go_while_the_sides_are_hidden()
    {
        var sides = Placer.panels[0].Object.GetAbove<Canvas>()!.Object;
        sides.ActiveSelf = false;
        var (kept, over) = (Add("kept", timer: Running(600))!, Add("over", timer: Running(1))!);
        Add("gone")!.Object.Destroy();
        _game.Play(3);
        sides.ActiveSelf = true;
        _game.Step();
        Assert.Equal((true, false), (kept.Object.Active, over.Object.Active));
        Assert.StartsWith("09:5", kept.Object.Get<SideButton>()!.Timer);
        Assert.DoesNotContain(Placer.panels[0].Object, static cell => cell is { Name: "gone", ActiveSelf: true });
    }

    [Fact]
    public void An_icon_comes_from_a_bundle_with_its_button_working_and_a_link_to_something_else_gives_none()
    {
        Assert.Null(Placer.AddIcon("window", new AssetReference(WindowLink)));
        Assert.Null(Placer.AddIcon("nothing", link: null));
        var link = Bundled.Add(Bundled.Lobby, "Icon", static () => Template(new BaseLobbyIcon()));
        var icon = Placer.AddIcon("linked", new AssetReference(link))!;
        icon.Init(() => _clicks++);
        _game.Play(0.5f);
        Tap(icon.Object.GetBelow<PushButton>(inactive: false)!);
        Assert.Equal(1, _clicks);
    }

    [Theory]
    [InlineData("nothing")]
    [InlineData("hide")]
    [InlineData("another")]
    [InlineData("destroy")]
    public void Whoever_waits_for_an_animation_is_answered_once(string what)
    {
        var (icon, answers) = (Add("x")!, 0);
        icon.Animate("ShowAnim", () => answers++);
        _game.Step();
        Assert.Equal(0, answers);
        if (what == "hide") icon.Hide();
        if (what == "another") icon.Animate("hide");
        if (what == "destroy") icon.Object.Destroy();
        _game.Play(1);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void Icons_whose_digits_stand_still_add_no_garbage_to_a_frame()
    {
        _game.Step(60);
        var without = Garbage.Of(() => _game.Step(20));
        var timer = new PauseOnPauseTimer();
        _game.Add(new SceneObject { timer });
        timer.BeginCount(5 * 86400 + 1800);
        for (var i = 0; i < 6; i++) LobbyIcons.Add($"{i}", Icons.Gift, "free", static () => { }, timer, static () => 2);
        _game.Step(70);
        Assert.InRange(Garbage.Of(() => _game.Step(10)), 0, without);
    }

    static SceneObject Template(BaseLobbyIcon icon) => icon.Dressed(Icons.Gift, "free");

    static NotScriptletTimer Running(int seconds)
    {
        var timer = new NotScriptletTimer();
        timer.BeginCount(seconds);
        return timer;
    }

    BaseLobbyIcon? Add(string name, Panel side = Panel.any, ITimer? timer = null) =>
        LobbyIcons.Add(name, Icons.Gift, "free", () => _clicks++, timer, side: side);
}
