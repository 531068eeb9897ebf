using System.Numerics;
using Spindrift.App;
using Spindrift.Dormant;
using Spindrift.Tools;

namespace Spindrift.Tests;

public class RobotTests
{
    const string Planted = "planted";

    [Fact]
    public void It_sees_what_would_take_a_touch_and_nothing_else()
    {
        using var game = TestGame.Start(static () => Canvas(
            Button("free", 0, 0),
            Button("covered", 0, 200),
            Button("half covered", 200, 200),
            new SceneObject("Cover", Box.At(0, 200, 260, 100)) { new Image { TakesTouches = true } },
            Button("outside", 2000, 0),
            new SceneObject("off", Box.At(0, 400, 100, 100)) { new Button { Interactable = false } },
            new SceneObject("Ghost", Box.Fill()) { new CanvasGroup { BlocksTouches = false }, Button("ghostly", 0, 600) },
            new SceneObject("slider", Box.At(0, 800, 300, 100)) { new Slider() },
            new SceneObject("handler", Box.At(400, 800, 100, 100)) { new Handler() },
            List(Button("first row", 0, 0), Button("hidden row", 0, 700))));
        game.Add(new SceneObject("Camera", at: new Vector3(0, 0, -10)) { new Camera() });
        game.Add(new SceneObject("in the world", at: new Vector3(2, 3, 0)) { new CircleCollider(), new Handler() });
        game.Step();
        Assert.Equal(
            ["free", "half covered", "slider", "handler", "list", "first row", "in the world"],
            Eyes.Targets().Select(static target => target.Object.Name));
    }

    [Fact]
    public void It_finds_an_exception_at_the_end_of_a_list_and_tells_how_it_got_there()
    {
        var finding = Plant(static () => Canvas(List(Button("mine", 0, 900, static () => throw new InvalidOperationException("boom")))))
            .Play(TimeSpan.FromMinutes(30));
        Assert.Contains("InvalidOperationException: boom", finding?.What);
        Assert.Contains("mine", finding!.Diary.LastDeeds.Last());
        Assert.Contains("Seed 7, after 0:", finding.ToString());
    }

    [Fact]
    public void It_finds_an_error_that_a_release_would_not_print()
    {
        var finding = Plant(static () => Canvas(Button("mine", 0, 0, static () => DebugVerbose.Error("hush")))).Play(TimeSpan.FromHours(1));
        Assert.Contains("hush", finding?.What);
    }

    [Fact]
    public void It_plays_to_the_end_and_then_tells_what_it_could_not_read()
    {
        var playthrough = Plant(static () => Canvas(
            Button("quit", 0, 0, ApplicationHelper.Quit), Fonts.Body(40).Says("store_best").At(0, 500, 900, 100)));
        Assert.Matches("\"store_best\" .* is a key", playthrough.Play(TimeSpan.FromMinutes(3))?.ToString());
        Assert.InRange(playthrough.Diary.Seconds, 180, 200);
    }

    [Fact]
    public void What_moves_is_no_misprint_even_if_it_is_seen_twice_at_the_same_place()
    {
        var playthrough = Plant(static () => Canvas(
            Button("quit", 0, 0, ApplicationHelper.Quit), Fonts.Body(40).Says("Store").At(0, 500, 900, 100),
            Fonts.Body(40).Says("Play").At(0, 500, 900, 100).With(new Trembler())));
        AssertNone(playthrough.Play(TimeSpan.FromMinutes(3)));
    }

    [Theory]
    [InlineData("empty", "there is nothing to press, and nothing changes")]
    [InlineData("dead button", "no press leads to anything new")]
    [InlineData("circle", "no press leads to anything new")]
    [InlineData("clock", "there is nothing to press")]
    [InlineData("clock, dead button", "no press changes what can be pressed")]
    [InlineData("clock, circle, frozen", "time stands still")]
    [InlineData("quits", "the game quits whenever it is launched")]
    public void It_finds_a_dead_end(string kind, string verdict)
    {
        var finding = Plant(() =>
        {
            var scene = Canvas();
            if (kind.Contains("dead button")) scene.Add(Button("dead", 0, 0));
            if (kind.Contains("circle")) scene.Add(Circle());
            if (kind.Contains("clock")) scene.Add(Clock());
            if (kind.Contains("frozen")) scene.Add(GalleryStage.Does(static () => Resolver.Need<ITimeScale>().Set(Planted, 0)));
            if (kind == "quits") ApplicationHelper.Quit();
            return scene;
        }).Play(TimeSpan.FromHours(1));
        Assert.EndsWith(verdict, finding?.What);
    }

    [Fact]
    public void A_game_that_quits_is_launched_again_with_what_it_has_stored()
    {
        var stored = 0;
        var playthrough = Plant(() =>
        {
            Preferences.Set("launches", stored = Preferences.GetInt("launches") + 1);
            return Canvas(Button("quit", 0, 0, ApplicationHelper.Quit));
        });
        AssertNone(playthrough.Play(TimeSpan.FromMinutes(3)));
        Assert.InRange(stored, Math.Max(2, playthrough.Diary.Launches - 1), playthrough.Diary.Launches);
    }

    [Fact]
    public void It_misses_what_was_owned_before_the_launch()
    {
        var launches = 0;
        var finding = Plant(() =>
        {
            Resolver.Need<IGlobalVariables>().SetCurrency(Currency.Gems, launches++ == 0 ? 9 : 4);
            return Canvas(Button("quit", 0, 0, ApplicationHelper.Quit));
        }).Play(TimeSpan.FromMinutes(30));
        Assert.EndsWith("HAR1 was 9 and is 4", finding?.What);
    }

    internal static void AssertNone(Finding? finding) => Assert.True(finding is null, finding?.ToString());

    static Playthrough Plant(Func<SceneObject> scene) => new(seed: 7)
    {
        App = () =>
        {
            Game.Current.Scenes.Register(Planted, scene);
            return new SpindriftApp { Scene = Planted };
        },
    };

    static SceneObject Canvas(params SceneObject[] content) => new("Canvas", Box.Fill()) { new Canvas(), content };

    static SceneObject Button(string name, float x, float y, Action? clicked = null) =>
        new(name, Box.At(x, y, 100, 100)) { new Button(clicked) };

    static SceneObject List(params SceneObject[] rows)
    {
        var content = new SceneObject("Rows", Box.At(0, 0, 300, 1000)) { rows };
        return new SceneObject("list", Box.At(0, 1000, 300, 300)) { new ScrollView { Content = content }, content };
    }

    /// <summary>A button that opens and closes a window, and that is all.</summary>
    static SceneObject Circle()
    {
        var window = Button("window", 200, 0);
        return new SceneObject("Circle", Box.Fill()) { Button("door", 0, 0, () => window.ActiveSelf = !window.ActiveSelf), window };
    }

    static SceneObject Clock() => new("Clock", Box.At(0, 500, 300, 100)) { Fonts.Body(40).Says(), new Ticker() };

    sealed class Ticker : Component
    {
        protected override void Update() => Object.Get<Label>()!.Text = $"{(int)Time.UnscaledNow}";
    }

    /// <summary>Is elsewhere in the next frame, and soon back.</summary>
    sealed class Trembler : Component
    {
        protected override void Update() => Object.Box!.Place = new Vector2(450 + 10 * (Time.Frame % 3), -550);
    }

    sealed class Handler : Component, IPressHandler;
}
