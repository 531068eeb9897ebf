/*
 * Checks three services that touch the game as a whole: the combined time scale, the listener for
 * pause and focus, and the scene loader that announces its loads. Every test gets its own TestGame
 * from the field, ended by Dispose, and registers the service or scenes it needs before using
 * them. Scene loads are looked at only after a step of the game, while changes of time scale and
 * focus are seen at once.
 */
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class ApplicationTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Game_time_passes_at_the_product_of_what_is_asked()
    {
        var manager = new SimpleTimeScaleManager();
        ComponentProvider.RegisterComponent(typeof(ITimeScaleManager), manager);
        object a = new(), b = new();
        manager.Set(a, 4);
        // A second value under the same key replaces the first, so the scale is 0.5 and not 4 *
        // 0.5 = 2.
        manager.Set(a, 0.5f);
        Assert.Equal(0.5f, Time.Scale);
        manager.Set(b, 4);
        // Neither a null key nor the removal of an unknown one may change the product, which stays
        // 0.5 * 4 = 2.
        manager.Set(null, 100);
        manager.Remove(new object());
        Assert.Equal(2, Time.Scale);

        var setter = new TimeScaleSetter { timeScaleValue = 0 };
        var home = _game.Add(new SceneObject("Stop") { setter });
        Assert.Equal(0, Time.Scale);
        // Deactivating the object must take its factor of 0 back out; otherwise the product would
        // stay 0 whatever the others ask.
        home.ActiveSelf = false;
        Assert.Equal(2, Time.Scale);
        manager.Remove(a);
        manager.Remove(b);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void Leaving_the_game_is_told_to_whoever_finds_the_listener()
    {
        ComponentProvider.RegisterInSingleScope(typeof(AppStateListener));
        var told = new List<string>();
        var listener = D.I<AppStateListener>()!;
        listener.onApplicationPauseEvent += paused => told.Add($"paused {paused}");
        listener.onApplicationFocusEvent += focused => told.Add($"focused {focused}");
        _game.Game.SetFocus(false);
        _game.Game.SetPaused(true);
        _game.Game.SetPaused(false);
        Assert.Equal(["focused False", "paused True", "paused False"], told);

        _game.Add(new SceneObject("Setter") { new RunInBackgroundSetter() });
        _game.Step();
        Assert.False(_game.Game.Devices.Window.RunsInBackground);
    }

    [Fact]
    public void Loads_are_told_before_they_begin()
    {
        var scenes = _game.Game.Scenes;
        foreach (var name in new[] { "first", "second" }) scenes.Register(name, () => new SceneObject(name));
        var told = 0;
        SceneManagerExtended.sceneLoadStarted += () => told++;
        SceneManagerExtended.LoadScene(0);
        _game.Step();
        var load = SceneManagerExtended.LoadSceneAsync("second", LoadSceneMode.Additive);
        _game.Step();
        // An additive load leaves the first scene active and its objects alive, unlike the plain
        // load below, which removes "second".
        Assert.Equal((true, "first"), (load.IsDone, scenes.Active));
        Assert.True(Find.Named("first") != null && Find.Named("second") != null);

        SceneManagerExtended.LoadScene("first");
        _game.Step();
        Assert.Null(Find.Named("second"));
        Assert.Throws<ArgumentException>(() => SceneManagerExtended.LoadScene(7));
        // Three loads succeed and the one with index 7 throws, yet all four are counted, because
        // the event comes before the index is refused.
        Assert.Equal(4, told);
    }
}
