using System.Numerics;

namespace Spindrift.Tests;

public sealed class ScrollViewTests : IDisposable
{
    readonly ScriptedInput _input = new();
    readonly TestGame _game;
    int _clicks;

    public ScrollViewTests() => _game = TestGame.Start(new Devices { Input = _input });

    public void Dispose() => _game.Dispose();

    /// <summary>Fifty rows, of which ten fit.</summary>
    ScrollView AddList()
    {
        var list = new SceneObject("List", Box.Across())
        {
            new Column(), Enumerable.Range(0, 50).Select(i => new SceneObject($"{i}", Box.Across(100)) { new Button(() => _clicks++) }),
        };
        var view = new ScrollView { Content = list };
        _game.AddCanvas(new SceneObject("View", Box.On(0, 0, 400, 1000, 200, 500)) { view, list });
        return view;
    }

    void Drag(float from, float to, int frames, float pause = 0)
    {
        _input.Touch(new(100, from), TouchPhase.Began);
        _game.Step();
        for (var i = 1; i <= frames; i++)
        {
            _input.Touch(new(100, from + (to - from) * i / frames), TouchPhase.Moved);
            _game.Step();
        }
        _game.Play(pause);
        _input.Touch(new(100, to), TouchPhase.Ended);
        _game.Step();
    }

    [Fact]
    public void The_list_begins_at_its_top_and_goes_to_any_row()
    {
        var view = AddList();
        var rows = view.Content.Children;
        Assert.Equal(new Vector2(0, 1), view.Normalised);
        Assert.Equal(1000, rows[0].Box!.OnScreen.Top);
        Assert.True(view.Shows(rows[9]) && !view.Shows(rows[10]));

        view.ScrollTo(rows[20]);
        Assert.Equal(500, rows[20].Box!.OnScreen.Centre.Y);
        view.ScrollTo(rows[49]);
        Assert.Equal(4000, view.Offset.Y);
        view.ScrollTo(rows[0], seconds: 0.5f);
        _game.Play(0.25f);
        Assert.InRange(view.Offset.Y, 1000, 3000);
        _game.Play(0.3f);
        Assert.Equal(0, view.Offset.Y);
        view.Normalised = new Vector2(0, 0.25f);
        Assert.Equal(3000, view.Offset.Y);
    }

    [Fact]
    public void It_follows_the_finger_rolls_on_and_stops_under_the_next_touch()
    {
        var view = AddList();

        Drag(100, 700, frames: 10);
        var let = view.Offset.Y;
        Assert.InRange(let, 540, 700);
        _game.Play(0.2f);
        Assert.True(view.Offset.Y > let + 100);

        Drag(500, 500, frames: 0);
        var stopped = view.Offset.Y;
        _game.Play(0.2f);
        Assert.Equal(stopped, view.Offset.Y);
        Assert.Equal(0, _clicks);

        Drag(500, 500, frames: 0);
        Assert.Equal(1, _clicks);
        Drag(100, 300, frames: 10, pause: 0.5f);      // a finger that rests first throws nothing
        stopped = view.Offset.Y;
        _game.Play(0.2f);
        Assert.InRange(view.Offset.Y, stopped - 1, stopped + 1);
    }

    [Fact]
    public void What_the_player_has_scrolled_to_can_be_pressed_at_once()
    {
        AddList();
        _game.Play(1);
        for (var i = 0; i < 5; i++)
        {
            _input.Wheel = -1;
            _game.Play(0.2f);
            Drag(500, 500, frames: 0);
            Drag(300, 460, frames: 10, pause: 0.2f);
            Drag(500, 500, frames: 0);
        }
        Assert.Equal(10, _clicks);
    }

    [Theory]
    [InlineData(300, 390, 28)]      // rolls on
    [InlineData(700, 100, 10)]      // comes back from beyond its beginning
    public void A_tap_on_a_list_that_moves_by_itself_reaches_its_row(float from, float to, int frames)
    {
        AddList();
        _game.Play(1);
        for (var i = 0; i < 20; i++)
        {
            Drag(from, to, frames);
            _game.Play(0.1f + 0.04f * i);
            Drag(500, 500, frames: 0);
        }
        Assert.Equal(20, _clicks);
    }

    [Fact]
    public void What_the_game_brings_under_the_finger_is_not_pressed_at_once_even_while_a_list_rolls()
    {
        var view = AddList();
        var popup = new SceneObject("Popup", Box.Fill()) { new Button(() => _clicks++) };
        _game.Play(1);
        Surprise(() => _game.AddCanvas(popup));
        Surprise(popup.Destroy);
        Surprise(() => view.GlideTo(view.Furthest, 0.3f));
        view.Normalised = Vector2.Zero;
        Surprise(view.Content.Children[49].Destroy, pause: 1);

        void Surprise(Action comes, float pause = 0)
        {
            Drag(300, 390, frames: 28);
            _game.Play(pause);
            comes();
            _game.Play(0.2f);
            Drag(450, 450, frames: 0);
            Assert.Equal(0, _clicks);
        }
    }

    [Fact]
    public void Beyond_its_ends_it_gives_way_and_comes_back()
    {
        var view = AddList();
        var rows = view.Content.Children;

        Drag(900, 300, frames: 20);
        Assert.InRange(view.Offset.Y, -300, -100);
        _game.Play(1);
        Assert.Equal(0, view.Offset.Y);

        view.Normalised = Vector2.Zero;
        for (var i = 0; i < 20; i++) rows[i].Destroy();
        _game.Play(1);
        Assert.Equal(2000, view.Offset.Y);
        Assert.False(view.IsMoving);

        _input.Wheel = 2;
        _game.Play(1);
        Assert.Equal(1680, view.Offset.Y);
    }

    [Theory]
    [InlineData(-200, 0, 200, 0)]
    [InlineData(0, 200, 0, 200)]
    public void Of_two_lists_inside_each_other_the_one_moves_that_scrolls_this_way(float x, float y, float across, float up)
    {
        var rows = new SceneObject("Rows", Box.Across(3000));
        var inner = new ScrollView { Content = rows };
        var pages = new SceneObject("Pages", Box.Of(3000, 1000)) { new SceneObject("Page", Box.At(0, 0, 1000, 1000)) { inner, rows } };
        var outer = new ScrollView { Content = pages, IsHorizontal = true, IsVertical = false };
        _game.AddCanvas(new SceneObject("View", Box.On(0, 0, 1000, 1000, 500, 500)) { outer, pages });

        _input.Touch(new(500, 500), TouchPhase.Began);
        _game.Step();
        _input.Touch(new(500 + x, 500 + y), TouchPhase.Moved);
        _game.Step();

        Assert.Equal(new Vector2(across, up), new Vector2(outer.Offset.X, inner.Offset.Y));
    }
}
