namespace Spindrift.Tests;

public class SceneTests
{
    [Fact]
    public void A_new_scene_wakes_after_the_old_one_has_gone()
    {
        using var game = TestGame.Start();
        var told = new List<string>();
        var scenes = game.Game.Scenes;
        scenes.Register("old", () => new SceneObject("Old")
        {
            new Teller { Told = told, Name = "old" },
            new SceneObject("Keeper") { new SceneObject("Kept", tag: "Kept") { new Teller { Told = told, Name = "kept" } } },
        });
        scenes.Register("new", () => new SceneObject("New")
        {
            new Teller
            {
                Told = told, Name = "new",
                Does = { ["wake"] = _ => Assert.Equal(("new", null), (scenes.Active, Find.Named("Old"))) },
            },
        });
        scenes.ActiveChanged += name => told.Add($"now {name}");
        game.Game.Begin("old");
        Find.Tagged("Kept")!.OutlivesScenes = true;
        game.Step();
        told.Clear();

        var load = scenes.Load("new");
        Assert.Equal("old", scenes.Active);
        game.Step();

        Assert.True(load.IsDone);
        var changes = told.FindAll(t => t.Split(' ')[^1] is not ("update" or "late"));
        Assert.Equal(["old disable", "old destroyed", "new wake", "new enable", "now new"], changes);
        Assert.NotNull(Find.Tagged("Kept"));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void A_scene_that_cannot_be_built_leaves_the_old_one_standing()
    {
        using var game = TestGame.Start();
        game.Expect("on purpose");
        game.Game.Scenes.Register("good", () => new SceneObject("Good"));
        game.Game.Scenes.Register("bad", () => throw new InvalidOperationException("on purpose"));
        game.Game.Begin("good");
        var load = game.Game.Scenes.Load("bad");
        game.Step();
        Assert.Equal((true, "good"), (load.IsDone, game.Game.Scenes.Active));
        Assert.NotNull(Find.Named("Good"));
        Assert.Throws<ArgumentException>(() => game.Game.Scenes.Load("unknown"));
    }

    [Fact]
    public void The_last_load_of_a_frame_counts_and_nobody_waits_for_ever()
    {
        using var game = TestGame.Start();
        var built = new List<string>();
        foreach (var name in new[] { "a", "b" })
        {
            game.Game.Scenes.Register(name, () =>
            {
                built.Add(name);
                return new SceneObject(name);
            });
        }
        var first = game.Game.Scenes.Load("a");
        game.Game.Scenes.Load("b");
        game.Step();
        Assert.True(first.IsDone);
        Assert.Equal(["b"], built);
    }

    [Fact]
    public void Look_ups_see_what_is_active_and_messages_reach_whoever_has_the_method()
    {
        using var game = TestGame.Start();
        game.Expect("nobody who receives OnLight");
        var (a, b) = (new Hearer(), new Hearer());
        game.Add(new SceneObject("Root")
        {
            new SceneObject("Off", tag: "Ring", active: false) { new Hearer() },
            new SceneObject("On", tag: "Ring") { a, b },
        });
        Assert.Same(a, Find.First<IHearer>());
        Assert.Equal([a, b], Find.All(typeof(IHearer)));
        Assert.Equal("On", Find.Tagged("Ring")!.Name);
        Assert.Null(Find.Named("Off"));

        a.Object.Send("OnSound", "boom");
        a.Object.Send("OnSound", 3);
        a.Object.Send("OnSound");
        Assert.Equal(["boom", "3", "silence"], b.Heard);
        a.Object.Send("OnLight");
        Assert.Equal("On has nobody who receives OnLight", Assert.Single(game.Log).Text);
    }

    [Fact]
    public void Whoever_leaves_the_view_hears_of_it_once()
    {
        using var game = TestGame.Start();
        var watcher = new Watcher();
        var o = game.Add(new SceneObject("Star") { new LineRenderer(), watcher });
        game.Add(new SceneObject("Camera") { new Camera() });
        var seen = new[] { 0f, 100, 100, 0, 1, 100 }.Select(x =>
        {
            o.Position = new(x, 0, 0);
            game.Step();
            return watcher.Left;
        });
        Assert.Equal([0, 1, 1, 1, 1, 2], seen);
    }

    interface IHearer;

    sealed class Watcher : Component
    {
        public int Left;

        protected override void LeftView() => Left++;
    }

    sealed class Hearer : Component, IHearer
    {
        public readonly List<string> Heard = [];

        void OnSound() => Heard.Add("silence");

        void OnSound(string text) => Heard.Add(text);

        void OnSound(int number) => Heard.Add($"{number}");
    }
}
