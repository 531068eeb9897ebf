/*
 * Tests the web helpers away from a browser: the shared environment and the input bridge must work
 * without a page, and videos are copied into the packaged folder under names without folders or
 * blanks.
 */
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class WebTests
{
    [Fact]
    public void Without_a_page_there_is_an_empty_environment_that_everybody_shares()
    {
        var bridge = new WebGLInputBridge();
        using var game = TestGame.Start(() => new SceneObject { bridge });
        game.Step();
        // Written through one call and read through the next, which works only if both return the
        // same environment.
        WebGLEnvironmentLoader.GetEnvironment()["network"] = "ads";
        Assert.Equal("ads", WebGLEnvironmentLoader.GetEnvironment()["network"].Value);
        Assert.Same(bridge, WebGLInputBridge.Instance);
        WebGLInputBridge.Instance!.OpenWindow("https://studio.test");
        Assert.Empty(((PlainMachine)game.Game.Devices.Machine).Opened);
    }

    [Fact]
    public void Videos_are_packaged_under_plain_names()
    {
        // This machine only lends its folder to serve as the packaged one, and it is disposed
        // after the game.
        using var packaged = new PlainMachine();
        using var game = TestGame.Start(new Devices { Machine = new PlainMachine { PackagedFolder = packaged.WritableFolder } });
        var asset = FileUtils.GetSandBoxPathToFile("b c.mp4");
        File.WriteAllText(asset, "film");
        var videos = new WebGLVideoContainer();
        Assert.Null(videos.Get(asset));
        videos.Add(asset);
        // Adding a video again must not list it twice.
        videos.Add(asset);
        // Slashes and blanks become underscores, so the whole path ends up in one file name
        // directly below "video".
        Assert.Equal($"video/{asset.Replace('/', '_').Replace(' ', '_')}", Assert.Single(videos.streamingPaths));
        Assert.Equal("film", File.ReadAllText(videos.Get(asset)!));
        videos.Clear();
        Assert.Null(videos.Get(asset));
    }
}
