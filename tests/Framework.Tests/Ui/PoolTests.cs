/*
 * Exercises object pools from filling to reuse, delayed release, scene loads and bundle swaps.
 * Tests either give a BaseObjectPool their own factory or have Wrapper set up an ObjectPoolWrapper
 * with the services it reads. Both ways make objects through Spark, which records them in _made,
 * so Living can tell how many still exist after a scene load. Take hands an object out, and
 * Dispose or a release event brings it back.
 */
using System.Numerics;

namespace Spindrift.Tests;

public class PoolTests
{
    readonly List<DisposablePoolableScriptlet> _made = [];

    int Living => _made.Count(Life.Alive);

    [Fact]
    public void What_comes_back_is_put_away_once_and_handed_out_again_without_garbage()
    {
        using var game = TestGame.Start();
        var storage = game.Add(new SceneObject { new PoolStorageParent() });
        var pool = new BaseObjectPool(0, () => game.Add(Spark()).Get<IPoolableObject>());
        var first = Take(pool);
        (first.Object.Position, first.Object.Scale) = (Vector3.One, new Vector3(3));
        first.Dispose();
        // The second Dispose must change nothing: if the object were parked twice, both takes at
        // the end of the test would return it.
        first.Dispose();
        Assert.Equal((false, storage), (first.Object.Active, first.Object.Parent));
        // The position and scale set by the last user are undone on return, so the next user
        // starts from the origin at scale one.
        Assert.Equal((Vector3.Zero, Vector3.One), (first.Object.Position, first.Object.Scale));
        Assert.Equal(0, Garbage.Of(() => Take(pool).Dispose()));
        Assert.Same(first, Take(pool));
        Assert.NotSame(first, Take(pool));
    }

    [Fact]
    public void A_failing_factory_ends_the_filling_and_what_is_destroyed_is_never_handed_out()
    {
        using var game = TestGame.Start();
        var asked = 0;
        // The factory gives null on its first two calls and an object on the third. Since one
        // object exists right after construction, the filling went on past the nulls.
        var pool = new BaseObjectPool(3, () => ++asked == 3 ? game.Add(Spark(active: false)).Get<IPoolableObject>() : null);
        Assert.Single(_made).Object.Destroy();
        game.Step();
        // The parked object is destroyed by now and the factory gives null on each call after the
        // third, so the pool has nothing to return and must answer null.
        Assert.Null(pool.getObject<PoolableScriptlet>());
    }

    [Fact]
    public void A_delayed_release_goes_by_game_time_and_never_takes_an_object_from_its_next_user()
    {
        using var game = TestGame.Start();
        var pool = new BaseObjectPool(1, () => game.Add(Spark()).Get<IPoolableObject>());
        Time.Scale = 0.5f;
        var spark = Take(pool);
        spark.onReadyToRelease(0.5f);
        // At half speed the 0.5 seconds of game time last one real second: 0.95 gives 0.475 and
        // the object is still out, and 0.1 more gives 0.525 and it is back.
        game.Play(0.95f);
        Assert.True(spark.Object.Active);
        game.Play(0.1f);
        Assert.False(spark.Object.Active);

        // The pool holds a single object, so each take here returns spark. It is released early
        // and taken again while the first delay is still pending; that old delay ends within the
        // next two seconds and must not touch the new use.
        Take(pool).onReadyToRelease(0.5f);
        spark.SendReadyToReleaseEvent();
        Take(pool);
        game.Play(2);
        Assert.True(spark.Object.Active);
    }

    [Fact]
    public void Every_scene_load_destroys_what_is_handed_out_and_spares_what_is_parked()
    {
        using var game = TestGame.Start();
        var home = Services.Home;
        Services.Add(new SceneLoaderManager());
        var pool = new BaseObjectPool(2, () =>
        {
            var spark = Spark();
            // The objects live under the home and not in the scene, so the scene's own end does
            // not destroy them; the pool has to do it for the one that is out.
            home.Add(spark);
            return spark.Get<IPoolableObject>();
        });
        // Two objects are parked at first. Each round takes one and loses it to the scene load,
        // which leaves one and then none.
        for (var left = 1; left >= 0; left--)
        {
            var taken = Take(pool);
            ChangeScene(game);
            Assert.Equal((true, left), (taken.IsDestroyed, Living));
        }
    }

    /// <summary>
    /// A number is the highest memory size that still counts as economy: 2048 MB is within a limit
    /// of 2048, 2049 is not. Without a setting, 1024 MB gets no reserve and 4096 does, and "hd"
    /// gives none even at 4096.
    /// </summary>
    [Theory]
    [InlineData(null, 4096, 3)]
    [InlineData(null, 1024, 0)]
    [InlineData("2048", 2048, 0)]
    [InlineData("2048", 2049, 3)]
    [InlineData("hd", 4096, 0)]
    public void Only_outside_economy_mode_is_there_a_reserve_that_outlasts_a_scene_load(string? economy, int memoryMB, int reserve)
    {
        using var bundles = new CodeBundles(memoryMB);
        var pool = Wrapper(bundles, economy);
        Assert.Equal(reserve, Living);
        // With no reserve this take makes an object on demand, and although it is returned it must
        // be gone after the scene load.
        Take(pool).Dispose();
        ChangeScene(bundles.Game);
        Assert.Equal(reserve, Living);
    }

    [Fact]
    public void A_swap_of_its_bundle_empties_a_pool()
    {
        using var bundles = new CodeBundles();
        var pool = Wrapper(bundles, "md");
        var manager = CommonAssetBundleManager.Instance!;
        manager.ForbidUnloadingOfBundle(CodeBundles.Sharp);
        manager.AddSwapOperation(new(CodeBundles.Plain));
        // A single MoveNext runs the load only up to its first yield, so the pool must be emptied
        // by then or in the one frame that follows.
        CommonAssetBundleManager.LoadLevelAsync(CodeBundles.Sharp, "Next").MoveNext();
        bundles.Game.Step();
        Assert.Empty(pool.Object.Children);
    }

    [Fact]
    public void A_factory_finds_pools_by_name_and_gives_nothing_for_a_template_that_is_no_poolable()
    {
        using var bundles = new CodeBundles();
        var broken = new ObjectPoolWrapper
        {
            pathToFirstObjectInstanceNamePair = Bundled.Add(CodeBundles.Sharp, "Bare", static () => new SceneObject()),
        };
        bundles.Game.Add(new SceneObject("Broken") { broken });
        var factory = new PoolableFactory { factories = [Wrapper(bundles, "md"), broken] };
        var shelf = bundles.Game.Add(new SceneObject { factory });

        var spark = factory.Create("Sparks", shelf)!;
        Assert.Equal((true, shelf), (spark.Object.Active, spark.Object.Parent));
        spark.Dispose();
        // On return the object leaves the shelf and goes back under the pool's own object, whose
        // name is also the key that Create looks for.
        Assert.Equal("Sparks", spark.Object.Parent!.Name);
        Assert.Equal("Spark", factory.GetPreview("Sparks")!.Name);
        Assert.Null(factory.Create("Unknown", shelf));
        // The template has no poolable component, so this message is announced before the call
        // that causes it.
        bundles.Game.Expect("Unable to instantiate PathAndBundleNamePair: Bare");
        Assert.Null(factory.Create("Broken", shelf));
    }

    static DisposablePoolableScriptlet Take(IObjectPool pool) => pool.getObject<DisposablePoolableScriptlet>()!;

    static void ChangeScene(TestGame game)
    {
        var loader = D.I<SceneLoaderManager>()!;
        // A test may change scenes more than once in the same game, so the name is registered only
        // the first time.
        if (!game.Game.Scenes.Knows("Next")) game.Game.Scenes.Register("Next", static () => new SceneObject());
        loader.LoadScene("Next");
        game.Play(3);
        Assert.False(loader.sceneLoading);
    }

    SceneObject Spark(bool active = true)
    {
        // The component is recorded before the object is built, so _made[^1] is the one that goes
        // into it.
        _made.Add(new DisposablePoolableScriptlet());
        return new SceneObject("Spark", active: active) { _made[^1] };
    }

    ObjectPoolWrapper Wrapper(CodeBundles bundles, string? economy)
    {
        // The services are registered before the pool enters the game, because it reads them
        // there. The pool sits under the home to outlast scene loads, and the step gives it a
        // frame to fill before a caller counts.
        Services.Add(new SceneLoaderManager());
        Services.Add<IGameParameters>(new Parameters(economy));
        var pool = new ObjectPoolWrapper
        {
            pathToFirstObjectInstanceNamePair = Bundled.Add(CodeBundles.Sharp, "Spark", () => Spark()),
            startPoolSize = 3, reloadOnBundleSwap = [CodeBundles.Sharp],
        };
        Services.Home.Add(new SceneObject("Sparks") { pool });
        bundles.Game.Step();
        return pool;
    }

    sealed class Parameters(string? economy) : IGameParameters
    {
        public event Action? OnChanged { add { } remove { } }

        public bool IsLoaded => true;

        /// <summary>
        /// Only the key "economy" is answered, and a null setting falls back to the caller's
        /// default, like the other getters.
        /// </summary>
        public string GetString(string key, string defaultValue) => key == "economy" ? economy ?? defaultValue : defaultValue;

        public bool GetBool(string block, string key, bool defaultValue) => defaultValue;

        public int GetInt(string block, string key, int defaultValue) => defaultValue;

        public float GetFloat(string block, string key, float defaultValue) => defaultValue;
    }
}
