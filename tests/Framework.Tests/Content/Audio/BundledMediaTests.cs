/*
 * Plays sounds and writes out a video from the bundles of a BundleWorld, which the constructor
 * makes ready before each test and Dispose takes down. Loads go on in the background, so the tests
 * drive the world with Until or Run before they look at the results.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class BundledMediaTests : IDisposable
{
    readonly BundleWorld _world = new();

    public BundledMediaTests() => _world.Ready();

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Sounds_come_out_of_bundles_and_one_that_is_not_there_stays_silent()
    {
        PathAndBundleNamePair drip = Add("drip"), drop = Add("drop"), missing = Bundled.Link("base", "missing");
        var plain = new AssetBundleSound { link = new AssetReference(drip) };
        var random = new RandomAssetBundleSound { links = [new(drip), new(drop)] };
        var simple = new SimpleSound { pathDescr = new(ResourceLocationType.BundleFile, drop.fullPath, "base") };
        var lost = new SimpleSound { pathDescr = new(ResourceLocationType.BundleFile, missing.fullPath, "base") };
        // The missing clip may be complained of just once, and its sound must end its loading
        // without counting as loaded.
        _world.Game.Expect("LoadAudioClipFromBundleAsync :: PATH :: Assets/Bundles/base/missing", times: 1);
        _world.Game.Add(new SceneObject("Sounds") { plain, random, simple, lost });
        plain.LoadAndPlay();
        _world.Until(() => plain.isPlaying && !random.isLoading && !simple.isLoading && !lost.isLoading);

        Assert.Equal(("drip", "drop", false), (plain.source!.Clip!.Name, simple.source!.Clip!.Name, lost.isLoaded));
        HashSet<string> heard = [];
        // If both clips are equally likely, sixty draws miss one of them with a chance of 2 in
        // 2^60.
        for (var i = 0; i < 60; i++)
        {
            random.Play();
            heard.Add(random.source!.Clip!.Name);
        }
        Assert.Equal(["drip", "drop"], heard.Order());
        // The random sound links to drip as well, and it must stay loaded when plain lets go.
        plain.Unload();
        Assert.Equal((false, false, true), (plain.isLoaded, plain.isPlaying, random.isLoaded));

        // A thousand samples at 10 a second last 100 s, so the clip cannot run out while the test
        // looks at it.
        static PathAndBundleNamePair Add(string name) => Bundled.Add("base", name, () => new Clip(name, new float[1000], rate: 10));
    }

    [Fact]
    public void A_video_is_written_out_unless_its_file_is_whole_and_its_caller_is_always_answered()
    {
        var loader = Services.Add(new VideoLoader());
        var file = Path.Combine(_world.Folder("player"), "additionalVideos", "noise.mp4");
        Assert.Equal(file, Load("noise.bin"));
        var video = File.ReadAllBytes(file);
        Assert.Equal(File.ReadAllBytes(Path.Combine(_world.Folder("content/bundles"), "noise.bin")), video);

        // A file cut to 100 bytes has the wrong length and is written again.
        File.WriteAllBytes(file, video[..100]);
        Load("noise.bin");
        Assert.Equal(video, File.ReadAllBytes(file));
        // Zeros of the right length are left alone, which shows that a file counts as whole by its
        // length, not by its contents.
        File.WriteAllBytes(file, new byte[video.Length]);
        Load("noise.bin");
        Assert.NotEqual(video, File.ReadAllBytes(file));

        Assert.Null(Load("missing.bin"));
        File.Delete(file);
        // A directory in the place of the file makes writing fail, and the caller must still get
        // its answer, a null.
        Directory.CreateDirectory(file);
        _world.Game.Expect("WriteFile error", times: 1);
        Assert.Null(Load("noise.bin"));

        string? Load(string name)
        {
            List<string?> answers = [];
            _world.Run(loader.LoadAsset("res", Bundled.Link("res", name).fullPath, answers.Add));
            // Single throws on no answer as well as on two, so each load must answer exactly once.
            return answers.Single();
        }
    }
}
