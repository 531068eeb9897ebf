/*
 * Builds small bundles, opens them in a running game and checks what the bundle manager, the
 * links, the loaders and the spawners make of them. A BundleWorld holds the made bundles and the
 * game. Ready gives the manager once it can answer, Run drives one routine to its end, Until steps
 * until a condition holds, and NextScene loads another scene, which closes bundles without a mark.
 * With online set, race.hd is not stored at first and has to be downloaded. The variant in a name,
 * hd or md, depends on the memory given to the world and not on the name asked for.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public class BundleTests
{
    /// <summary>
    /// race.hd needs ui.hd, base and levels, so loading the balloon opens four bundles.
    /// </summary>
    static readonly PathAndBundleNamePair s_close = Bundled.Picture("ui.hd", "close_x"), s_balloon = Bundled.Picture("race.hd", "balloon");

    /// <summary>
    /// Only what follows the last dot is the variant: a.b.hd splits into a.b and hd. A name without
    /// a dot has no variants and stays as it is, while ui. has an empty one and still becomes
    /// ui.md.
    /// </summary>
    [Theory]
    [InlineData("ui", "ui", "", "ui")]
    [InlineData("a.b.hd", "a.b", "hd", "a.b.md")]
    [InlineData(".hd", "", "hd", ".md")]
    [InlineData("ui.", "ui", "", "ui.md")]
    public void The_variant_stands_behind_the_last_dot(string name, string stripped, string variant, string active)
    {
        using var world = new BundleWorld(memory: 1700);
        Assert.Equal(stripped, CommonAssetBundleManager.StripVariantName(name));
        Assert.Equal(variant, CommonAssetBundleManager.GetVariantName(name));
        Assert.Equal(active, BundleWorld.Manager.VariantedName(name));
    }

    /// <summary>
    /// The border lies between 1700 and 1701: up to 1700 the md bundle is used, above it the hd
    /// one, whichever the link names.
    /// </summary>
    [Theory]
    [InlineData(1701, "ui.hd", 16)]
    [InlineData(1700, "ui.md", 8)]
    [InlineData(1700, "ui.hd", 8)]
    [InlineData(1701, "ui.md", 16)]
    public void A_picture_comes_as_sharp_as_the_memory_allows_whichever_variant_its_link_names(int memory, string bundle, int pixels)
    {
        using var world = new BundleWorld(memory: memory);
        world.Ready();
        var sprite = new ImageAssetReference(Bundled.Picture(bundle, "close_x")).Sprite!;
        // The sharper picture has twice the pixels but the same size of 8, so a layout does not
        // change with the variant.
        Assert.Equal((pixels, 8f), (sprite.Texture!.Width, sprite.Size.X));
        // Reads the four bytes of one pixel at three eighths of the height and half the width: for
        // 16 pixels that is row 6, column 8, at byte (6 * 16 + 8) * 4 = 416, and for 8 pixels row
        // 3, column 4, at byte 112. It must be opaque red.
        Assert.Equal([255, 0, 0, 255], sprite.Texture.Pixels.AsSpan((pixels * 3 / 8 * pixels + pixels / 2) * 4, 4).ToArray());
    }

    [Fact]
    public void Levels_files_and_wide_pictures_come_as_they_were_written_and_only_as_what_they_are()
    {
        using var world = new BundleWorld();
        var manager = world.Ready();
        var link = new PathAndBundleNamePair("0007", "Assets/Bundles/levels/0007.asset", "levels");
        var level = Assert.IsType<LevelRingsModel>(world.Run(manager.LoadAssetFromBundleAsync(link, typeof(LevelRingsModel))));
        Assert.Equal(("Seven", 70, new Color(1, 0, 0)), (level.name, level.rings[1].hp, level.rings[1].lineColor.At(0.5f)));
        // Writing the ring as JSON and reading it back must keep the colours of its line.
        Assert.Equal(new Color(1, 0, 0), RecordJson.Read<RingModel>(RecordJson.Write(level.rings[1]))!.lineColor.At(0));
        // The asset is there, but not as the type asked for, so the answer is null rather than an
        // object of another type.
        Assert.Null(manager.LoadAssetFromBundle(link, typeof(PicturesList)));
        Assert.Null(manager.LoadAssetFromBundle(s_close, typeof(SceneObject)));
        Assert.Equal(200_000, Assert.IsType<byte[]>(manager.LoadResource("noise.bin")).Length);
        var sea = CommonAssetBundleManager.LoadAssetFromBundleStatic<Texture>(Bundled.Picture("levels", "sea"))!;
        Assert.Equal((16, 8), (sea.Width, sea.Height));
    }

    [Fact]
    public void Requests_wait_for_the_manifest_and_open_each_bundle_once_after_those_that_it_needs()
    {
        using var world = new BundleWorld();
        var manager = BundleWorld.Manager;
        List<string> heard = [];
        manager.BundleLoaded += bundle => heard.Add(bundle!.Name);
        // Before the manifest is read, a direct question gets null instead of waiting, while the
        // two requests that follow are kept until it is there.
        Assert.Null(manager.GetBundle("race.hd"));
        manager.LoadBundle("race.hd");
        // Both variant names mean the same bundle, so this request has to join the one already
        // made.
        var race = world.Run(manager.GetBundleAsync("race.md"));
        world.Game.Finish();
        Assert.Same(manager.GetLoadedBundle("race"), race);
        // Those that are needed come before race.hd. Distinct allows a bundle to be told of more
        // than once; that each was opened once is shown by the four lines in the log.
        Assert.Equal(["ui.hd", "base", "levels", "race.hd"], heard.Distinct());
        Assert.Equal(4, world.Game.Log.Count(static line => line.Text.Contains(" from path ")));
    }

    [Fact]
    public void What_is_not_stored_or_not_listed_is_missing_and_no_question_about_it_throws()
    {
        using var world = new BundleWorld(online: true);
        var manager = world.Ready();
        // An empty name and an unlisted one stand beside race.hd, which is listed but not stored.
        foreach (var name in (string[])["", "nowhere", "race.hd"])
        {
            Assert.False(manager.ExistsCurrentOrIncludedBundle(name));
            Assert.False(new AssetReference(Bundled.Link(name, "x")).RequiredBundleExists);
            Assert.Null(world.Run(manager.LoadAssetFromBundleAsync(name, "x")));
        }
        // The direct load is the one call here that reports the unknown bundle.
        world.Game.Expect("unknown bundle [nowhere:x]", times: 1);
        Assert.Null(manager.LoadAssetFromBundle("nowhere", "x", null));
        // The file exists, but with synchronous loading forbidden the bundle may not be opened for
        // it, so the answer is null and res stays closed.
        Assert.Null(manager.LoadAssetFromBundle("res", "Assets/_Project/Res/noise.bin", null, allowSyncLoad: false));
        Assert.False(manager.IsBundleLoaded("res"));
        // None of these questions may start a download.
        Assert.Empty(world.Asked);
    }

    [Fact]
    public void Code_is_there_only_while_its_bundle_is_open_and_each_tree_is_made_anew()
    {
        using var world = new BundleWorld(online: true);
        var manager = world.Ready();
        var window = new AssetReference(Bundled.Add("ui.hd", "Window", static () => new SceneObject("Window")));
        // Each call runs the registered function again, so two windows are two separate trees.
        Assert.NotSame(Assert.IsType<SceneObject>(window.Instantiate()), window.Instantiate());
        // The function for Board is registered too, but its bundle is not stored, so nothing
        // comes.
        Assert.Null(new AssetReference(Bundled.Add("race.hd", "Board", static () => new SceneObject("Board"))).Instantiate());

        world.NextScene("levels");
        Assert.Equal(["Next"], manager.GetLoadedBundle("levels")!.Scenes);
        // Even when loaded objects are spared, closing the bundle takes its scenes away, and
        // loading Next has to fail.
        manager.UnloadBundle("levels", unloadAllLoadedObjects: false);
        Assert.Throws<InvalidOperationException>(() => world.Game.Game.Scenes.Load("Next"));
    }

    [Fact]
    public void A_scene_load_closes_what_has_no_mark_and_its_pictures_die()
    {
        using var world = new BundleWorld();
        var manager = BundleWorld.Manager;
        // A mark set this early under the md name is the one that is later removed under the hd
        // name, so marks do not depend on the variant.
        manager.ForbidUnloadingOfBundle("race.md");         // before the manifest
        manager.ForbidUnloadingOfBundle("levels");
        manager.ForbidUnloadingOfBundle("levels");
        // Marks are counted: two set and one removed leave one, which keeps levels open to the
        // end.
        manager.RemoveFromImmortalBundles("levels");
        world.Ready();
        var balloon = new ImageAssetReference(s_balloon);
        var first = balloon.Sprite!;
        world.NextScene();
        Assert.True(balloon.IsLoaded);

        // With its mark gone, race closes at the next scene load, and so does ui. base stays,
        // because the marked levels needs it.
        manager.RemoveFromImmortalBundles("race.hd");
        world.NextScene();
        Assert.Equal(["base", "levels"], ((string[])["ui", "base", "levels", "race"]).Where(manager.IsBundleLoaded));
        Assert.False(balloon.IsLoaded || Life.Alive(first.Texture));
        // Asking again opens the bundle anew and gives a fresh sprite, while the old texture stays
        // dead.
        Assert.True(Life.Alive(balloon.Sprite));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_keeper_marks_for_as_long_as_it_lives(bool isRemovable)
    {
        using var world = new BundleWorld();
        var manager = world.Ready();
        var keeper = new AssetBundleKeeper { unloadBundeAfterUsing = isRemovable }.Setup("levels");
        var holder = world.Game.Add(new SceneObject("Keeper") { keeper });
        // A keeper takes its bundle once; a second Setup must throw and not swap the mark.
        Assert.Throws<InvalidOperationException>(() => keeper.Setup("res"));
        manager.GetBundle("levels");
        // The bundle is to be closed together with what it needs, but the keeper of levels has
        // marked base as well, so base stays open.
        manager.UnloadBundleWithDeps("levels", unloadAllLoadedObjects: true);
        world.Game.Step();
        Assert.Equal((true, 1), (manager.IsBundleLoaded("base"), manager.MarksOf("base")));
        holder.Destroy();
        world.Game.Step();
        // The mark goes with the keeper in both cases. Only with unloadBundeAfterUsing is the
        // bundle closed as well; otherwise it stays open without a mark.
        Assert.Equal((!isRemovable, 0), (manager.IsBundleLoaded("base"), manager.MarksOf("base")));
    }

    [Fact]
    public void A_reference_loads_once_answers_also_when_nothing_is_there_and_follows_a_new_path()
    {
        using var world = new BundleWorld();
        ImageAssetReference picture = new(s_close), nothing = new(Bundled.Picture("ui.hd", "nothing"));
        List<AssetReference> heard = [];
        picture.AssetLoaded += heard.Add;
        nothing.AssetLoaded += heard.Add;
        picture.LoadAssetAsync();
        // The second call joins the load under way, so the event comes once.
        picture.LoadAssetAsync();
        // While a load is running, Sprite gives null and does not force a direct load.
        Assert.True(picture.IsBusy && picture.Sprite is null);
        world.Run(picture.LoadAssetAsyncCoroutine());
        world.Run(nothing.LoadAssetAsyncCoroutine());
        // The reference to a picture that does not exist tells its listeners too, so nobody waits
        // for ever; IsLoaded is what tells the two apart.
        Assert.Equal([picture, nothing], heard);
        Assert.Equal((true, false), (picture.IsLoaded, nothing.IsLoaded));
        // A new path drops the old picture, and the next look at Sprite loads the new one
        // directly.
        picture.PathToAsset = s_balloon;
        Assert.Equal("balloon_hd", picture.Sprite!.Name);
    }

    [Fact]
    public void A_picture_that_is_on_its_way_when_its_bundle_closes_still_arrives_alive()
    {
        using var world = new BundleWorld();
        world.Ready().GetBundle("ui.hd");
        var picture = new ImageAssetReference(s_close);
        picture.LoadAssetAsync();
        // The bundle closes, along with its loaded objects, between the request and the arrival;
        // the picture asked for must not die with it.
        BundleWorld.Manager.UnloadBundle("ui", unloadAllLoadedObjects: true);
        world.Until(() => !picture.IsBusy);
        Assert.True(picture.IsLoaded);
    }

    [Fact]
    public void A_loader_passes_over_what_is_not_stored_or_waits_for_it()
    {
        using var world = new BundleWorld(online: true);
        AssetBundleLoader hasty = new(["levels", "race.hd"], waitForDownload: false), patient = new(["race.hd"], waitForDownload: true);
        var calls = 0;
        patient.Load(() => calls++, markBundlesAsImmortal: true);
        // The hasty loader skips race.hd, which is not stored: it completes but does not count as
        // loaded. The patient one is still waiting after ten more seconds.
        world.Run(hasty.LoadRequestedBundles(markBundlesAsImmortal: false));
        world.Game.Play(10);
        Assert.Equal((true, false, false), (hasty.Completed, hasty.Loaded, patient.Completed));
        AssetBundleDownloader.Instance!.ForceDownload("race.hd");
        world.Until(() => patient.Completed);
        // The patient loader marked its bundle, so race has to survive this scene load.
        world.NextScene();
        Assert.Equal((1, true, true), (calls, patient.Loaded, BundleWorld.Manager.IsBundleLoaded("race")));
    }

    [Fact]
    public void A_splash_leads_to_the_preloader_and_that_to_a_scene_in_a_bundle()
    {
        using var world = new BundleWorld();
        var (scenes, splash) = (world.Game.Game.Scenes, new SplashScreen { levelName = "Preloader" });
        var preloader = new PreloaderLoader { sceneLink = Bundled.Link("levels", "Sea") };
        scenes.Register("Preloader", () => new SceneObject("Preloader") { preloader });
        // This scene belongs to levels, so the preloader has to open that bundle before it can go
        // there.
        scenes.Register("Sea", static () => new SceneObject("Sea"), "levels");
        world.Game.Add(new SceneObject("Splash") { splash });
        // Called by hand in place of the end of the animation; the rest follows by itself as the
        // world steps.
        splash.onAnimComplete();
        world.Until(() => scenes.Active == "Sea");
        Assert.True(world.Game.Game.Devices.Window.StaysAwake);
    }

    sealed class Guest : Component, ISceneNodeFromAssetBundle, IInjectableOf<string>
    {
        /// <summary>
        /// Keeps the order of the calls, which differs between the spawners.
        /// </summary>
        public List<string> Heard { get; } = [];

        public void Init() => Heard.Add("init");

        public void Inject(string value) => Heard.Add(value);

        protected override void Wake() => Heard.Add("wake");
    }

    sealed class Host : AbstractDependedObjectLoader<string>
    {
        protected override string GetDependedComponent() => "gift";
    }

    [Fact]
    public void Each_spawner_puts_one_tree_into_the_scene()
    {
        using var world = new BundleWorld();
        var link = Bundled.Add("base", "Guest", static () => new SceneObject("Guest", at: new(1, 2, 0)) { new Guest() });
        var once = new SceneNodeFromAssetBundle { path = link, loadAtStartAsync = true };
        var dynamic = new DynamicSceneNodeFromAssetBundle { asset = new AssetReference(link) };
        var host = new Host { pathToBlueprint = link };
        var place = new SceneObject("Place")
        {
            new SceneObject("Placeholder") { new ObjectFromAssetBundle { bundleName = "base", objectPath = link.fullPath } },
        };
        world.Game.Add(place);
        foreach (var spawner in (Component[])[once, dynamic, host]) world.Game.Add(new SceneObject("Spawner") { spawner });
        // One guest from each of the four spawners.
        world.Until(static () => Find.All<Guest>().Count == 4);
        var first = dynamic.Object.Children[0];
        // A second Load must not add a second tree.
        once.Load();
        // Off and on again makes the dynamic spawner replace its tree with a new one, while the
        // host still has a single child with one gift.
        dynamic.Enabled = host.Enabled = false;
        dynamic.Enabled = host.Enabled = true;
        world.Game.Step(5);

        Assert.Equal(["wake", "init"], Assert.Single(once.Object.Children).Get<Guest>()!.Heard);
        // The tree was made at (1, 2, 0), but the spawner puts it at the origin of its parent.
        Assert.Equal(default, once.SpawnedObject!.Position);
        Assert.NotSame(first, Assert.Single(dynamic.Object.Children));
        // The gift comes before Wake, so a component can already use it there; Init from the other
        // spawner comes after Wake.
        Assert.Equal(["gift", "wake"], Assert.Single(host.Object.Children).Get<Guest>()!.Heard);
        Assert.Equal("Guest", Assert.Single(place.Children).Name);
    }

    [Fact]
    public void A_storage_finds_by_name_up_to_a_name_that_comes_twice()
    {
        using var world = new BundleWorld();
        Texture a = new(1, 1, new byte[4]), b = new(1, 1, new byte[4]);
        // Looking up names stops at the second a: it is reported once, and late, which stands
        // behind it, is not found by name. By index the last entry can still be reached.
        var storage = new SpritesStorage { assets = [a, b, b, b], assetNames = ["a", "", "a", "late"] };
        world.Game.Expect("\"a\"", times: 1);
        Assert.Same(a, storage.Sprite("a")!.Texture);
        // Name and index lead to the same sprite object, not to two made from one texture.
        Assert.Same(storage.Sprite("a"), storage.Sprite(0));
        Assert.Equal((null, null, b), (storage[""], storage["late"], storage[3]));
        Assert.Null(new RealSpritesStorage { assets = [a], assetNames = ["a"] }.Sprite("a"));
    }

    [Fact]
    public void Settings_in_a_bundle_are_found_by_their_built_in_link()
    {
        using var world = new BundleWorld();
        // The recipe replaces what the world would hold, so it has to be built before Ready reads
        // it.
        world.Build("""
            { "res": { "records": { "PicturesList": { "List": { "picturesList": [{ "shortName": "a", "fullPath": "b" }] } } } } }
            """);
        world.Ready();
        // Without the built-in link there is no list, and this null is not remembered: the next
        // call finds the link that has been registered meanwhile.
        Assert.Null(PicturesList.Instance);
        Resources.Register("PicturesListSettings", new DatasheetSettings { link = Bundled.Link("res", "List") });
        Assert.Equal("b", PicturesList.Instance!.GetPictureInfo("a")!.fullPath);
    }

    /// <summary>
    /// In order: two bundles that need each other, a needed bundle that does not exist, a package
    /// without a download, an unknown key, and one name used for both a file and a record.
    /// </summary>
    [Theory]
    [InlineData("""{ "a": { "needs": ["b"] }, "b": { "needs": ["a"] } }""", "needs itself")]
    [InlineData("""{ "a": { "needs": ["b"] } }""", "there is none")]
    [InlineData("""{ "a": { "package": "b" } }""", "has no download")]
    [InlineData("""{ "a": { "picture": {} } }""", "picture")]
    [InlineData("""{ "a": { "files": { "x": "noise.bin" }, "records": { "T": { "x": {} } } } }""", "twice")]
    public void The_build_refuses_a_recipe_with_a_mistake(string recipes, string message)
    {
        using var world = new BundleWorld();
        Assert.Contains(message, Assert.Throws<InvalidDataException>(() => world.Build(recipes)).Message);
    }
}
