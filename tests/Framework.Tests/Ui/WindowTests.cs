/*
 * Opens, closes and queues windows through BehaviourStates in a scene that holds a canvas and the
 * window menu, and checks visibility, pausing and the back key. The constructor registers the time
 * scale service, wires the windows to one shared list and loads the scene, in that order, before a
 * test shows anything. Hooks inside TestWindow and the opened and closed events write to that same
 * list, so its order tells how a showing went. Show advances one step, which starts an opening
 * without finishing it; half a second of play completes it.
 */
namespace Spindrift.Tests;

public sealed class WindowTests : IDisposable
{
    const int Plain = 7, Other = 8, Queued = 9;

    readonly TestGame _game;
    readonly BehaviourStates _states = new();
    readonly TestWindow _plain = new("plain"), _other = new("other"), _first = new("first", queues: true), _second = new("second", queues: true);
    readonly List<string> _told = [];

    public WindowTests()
    {
        _game = TestGame.Start();
        var services = new DIResolver();
        services.Register<ITimeScale>(new TimeScales(new SimpleTimeScaleManager()));
        Resolver.D = services;
        foreach (var window in (TestWindow[])[_plain, _other, _first, _second])
        {
            window.Told = _told;
            window.OnWindowOpenedAction += () => _told.Add(window.Name + " opened");
            window.OnWindowClosedAction += () => _told.Add(window.Name + " closed");
        }
        // The factories hand out the instances kept in the fields, so a test can look at the very
        // window that the menu shows.
        _game.Game.Scenes.Register("Scene", () => new SceneObject("Windows", Box.Fill())
        {
            new Canvas(),
            new BehaviourMenuWindows { [Plain] = () => _plain, [Other] = () => _other, [Queued] = () => _first, [Queued + 1] = () => _second },
        });
        _game.Game.Scenes.Register("Next", () => new SceneObject("Next"));
        _game.Game.Scenes.Load("Scene");
        _game.Step();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_window_opens_and_closes_while_the_game_stands_still()
    {
        Show(Plain);
        Assert.True(_plain.isVisible);
        Assert.Equal(0, Time.Scale);
        _game.Play(0.5f);
        // The fade reaches full alpha although the time scale is 0, so it must not run on scaled
        // time.
        Assert.Equal(1, _plain.Object.Get<CanvasGroup>()!.Alpha);

        _plain.HideWindow();
        // A second call while the window is closing must not add another "ends" or "closed" to the
        // list.
        _plain.HideWindow();
        _game.Play(0.5f);
        Assert.False(_plain.isVisible);
        Assert.False(_plain.Object.ActiveSelf);
        Assert.Equal(1, Time.Scale);
        Assert.Equal(["plain fills", "plain opened", "plain ends", "plain closed"], _told);

        Show(Plain);
        // The second showing reuses what Layout built for the first.
        Assert.Equal(1, _plain.Layouts);
    }

    [Fact]
    public void The_back_key_reaches_the_top_window_only()
    {
        Show(Plain);
        Show(Other);
        Assert.Same(_other, OpenPopups.Current.TopWindow);
        Press();
        Assert.False(_other.isVisible);
        Assert.True(_plain.isVisible);

        // Now the window handles the key itself: it notes the press and stays open, whereas before
        // it hid itself.
        _other.HandlesBack = true;
        Show(Other);
        Press();
        Assert.True(_other.isVisible);
        Assert.Contains("other back", _told);

        OpenPopups.Current.CloseAll();
        _game.Play(0.5f);
        Assert.False(_plain.isVisible);
        // With no window left open nobody takes the key, and Press answers false.
        Assert.False(BackKey.Press());
    }

    [Fact]
    public void A_window_whose_scene_ends_counts_as_closed()
    {
        Show(Plain);
        _game.Game.Scenes.Load("Next");
        _game.Step(2);
        // "plain opened" is missing because the scene goes after a single step, before the opening
        // has ended. The closing hook and event still come, and the pause is lifted.
        Assert.Equal(["plain fills", "plain ends", "plain closed"], _told);
        Assert.Equal(1, Time.Scale);
        Assert.False(OpenPopups.Current.IsAnyOpen);
        // The menu went with its scene, so the request only leaves a warning in the log.
        _states.ShowBehaviourWindows(Plain);
        Assert.Contains(_game.Log, line => line.Level == LogLevel.Warning);
    }

    [Fact]
    public void Queued_windows_show_one_after_another()
    {
        Show(Queued);
        Show(Queued + 1);
        Assert.True(_first.isVisible);
        Assert.False(_second.isVisible);
        _first.HideWindow();
        _game.Play(0.5f);
        Assert.True(_second.isVisible);
    }

    [Fact]
    public void A_window_shown_again_while_it_closes_is_a_new_showing()
    {
        Show(Plain);
        _game.Play(0.5f);
        _plain.HideWindow();
        // Three steps leave the closing unfinished. Showing the window now must first complete the
        // old round with "closed" and then fill it anew.
        _game.Step(3);
        Show(Plain);
        _game.Play(0.5f);
        Assert.True(_plain.isVisible);
        Assert.Equal(["plain fills", "plain opened", "plain ends", "plain closed", "plain fills", "plain opened"], _told);
    }

    [Fact]
    public void A_window_may_close_before_it_has_appeared()
    {
        // The window hides itself from its own opening hook, so the opened event must never come,
        // yet the pause must still be undone.
        _plain.HidesAtOnce = true;
        Show(Plain);
        _game.Play(0.5f);
        Assert.Equal(["plain fills", "plain ends", "plain closed"], _told);
        Assert.Equal(1, Time.Scale);
    }

    void Show(int window)
    {
        _states.ShowBehaviourWindows(window);
        _game.Step();
    }

    /// <summary>
    /// Expects that some window takes the key, so a test without open windows calls BackKey.Press
    /// itself.
    /// </summary>
    void Press()
    {
        Assert.True(BackKey.Press());
        _game.Play(0.5f);
    }

    sealed class TestWindow(string name, bool queues = false) : UIDisplayWindow, IWindowBackHandler
    {
        public string Name => name;

        public List<string> Told = [];

        public bool HandlesBack, HidesAtOnce;

        public int Layouts;

        public override bool UsesQueue => queues;

        protected override bool PausesGame => true;

        protected override SceneObject Layout()
        {
            Layouts++;
            return new PanelFace().At(0, 0, 400, 400);
        }

        protected override void OpenedElement()
        {
            Told.Add(name + " fills");
            if (HidesAtOnce) HideWindow();
        }

        protected override void ClosedElement() => Told.Add(name + " ends");

        void IWindowBackHandler.HandleBack()
        {
            if (HandlesBack) Told.Add(name + " back");
            else HideWindow();
        }
    }
}
