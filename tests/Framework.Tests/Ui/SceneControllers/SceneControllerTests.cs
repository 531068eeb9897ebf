/*
 * Checks small scene components that adapt to the device or the scene: layout by screen type,
 * frame rate by scene and platform, switching of linked objects, and loading of built-in assets.
 * Each test starts its own game, with a made-up window or machine where the result depends on one,
 * and disposes it at the end. Components join the scene first, and those that act by frame are
 * checked after a step.
 */
using System.Numerics;
using Spindrift.Dormant;
using ScreenType = Spindrift.Dormant.ScreenByTypeAdjuster.ScreenType;

namespace Spindrift.Tests;

public sealed class SceneControllerTests
{
    /// <summary>
    /// 1920 by 1080 has a ratio of about 1.78 and counts as a phone; 1024 by 768, about 1.33, does
    /// not. 1080 by 1920 is just as long but upright, so it fails too.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, true)]
    [InlineData(1024, 768, false)]
    [InlineData(1080, 1920, false)]
    public void Only_a_long_screen_on_its_side_gets_the_layout_of_a_phone(int width, int height, bool isPhone)
    {
        using var game = TestGame.Start(new Devices { Window = new QuietWindow { Width = width, Height = height } });
        Services.Add(new DeviceStatus());
        var (adjuster, mobile, tablet) = (new ScreenByTypeAdjuster(), new SceneObject("Mobile"), new SceneObject("Tablet"));
        var o = adjuster.In(Box.On(1, 1, 300, 200, 5, 6));
        adjuster.SaveCurrentTransform(ScreenType.Phone);
        // Overwrites the layout just saved for phones. A size of 300 by 200 after the step
        // therefore proves that the saved one was restored, while 100 by 100 means the box was
        // left alone.
        o.In(-50, -50, 100, 100);
        var manager = new UIScreenTypeManager();
        var lists = new VisibilityByScreenTypeObjects { mobileObjects = [mobile], tabletObjects = [tablet] };
        game.Add(new SceneObject("Scene", Box.Of(500, 500)) { lists, mobile, tablet, o, manager.In(Box.Fill()) });
        game.Step();
        Assert.Equal(isPhone ? (new(300, 200), new(5, 6)) : (new Vector2(100), Vector2.Zero), (o.Box!.Size, o.Box.Place));

        // Choosing the phone type by hand restores the saved size on any window. The two lists are
        // expected to go by the window: on a phone the mobile object is off and the tablet object
        // on, otherwise the reverse.
        manager.SelectScreenType(ScreenType.Phone);
        Assert.Equal((new Vector2(300, 200), !isPhone, isPhone), (o.Box.Size, mobile.ActiveSelf, tablet.ActiveSelf));
    }

    /// <summary>
    /// Android fits both entries and takes the first, 30. Linux fits only the second, 45. With
    /// another scene neither fits and the rate is 60.
    /// </summary>
    [Theory]
    [InlineData(RuntimePlatform.Android, true, 30)]
    [InlineData(RuntimePlatform.Linux, true, 45)]
    [InlineData(RuntimePlatform.Linux, false, 60)]
    public void The_first_entry_that_fits_scene_and_platform_sets_the_frame_rate(RuntimePlatform platform, bool fitsScene, int rate)
    {
        using var game = TestGame.Start(new Devices { Machine = new PlainMachine { Platform = platform } });
        var controller = new FpsController();
        game.Add(new SceneObject("Rate") { controller });
        // This frame runs before the settings and the scene manager exist, so the controller must
        // cope without them and look again later.
        game.Step();
        var active = Services.Add(new SceneLoaderManager()).ActiveSceneType;
        // The false case works only while the active scene type is not Lobby.
        var scene = fitsScene ? active : SceneType.Lobby;
        controller.settings =
        [
            new() { sceneType = scene, platform = RuntimePlatform.Android, targetFps = 30 },
            new() { sceneType = scene, anyPlatform = true, targetFps = 45 },
        ];
        game.Step();
        Assert.Equal(rate, Time.TargetFrameRate);
    }

    [Fact]
    public void A_switcher_takes_its_targets_along_and_passes_over_missing_ones()
    {
        using var game = TestGame.Start();
        var (switcher, target) = (new SceneNodeSwitcher(), game.Add(new SceneObject("Target", active: false)));
        // The null entry comes first, so failing on it would leave the target inactive.
        switcher.TargetSceneNodes.AddRange([null, target]);
        game.Add(new SceneObject("Owner") { switcher });
        Assert.True(target.ActiveSelf);
        switcher.Object.ActiveSelf = false;
        Assert.False(target.ActiveSelf);
    }

    [Fact]
    public void An_asset_that_is_not_built_in_is_null_and_a_warning()
    {
        using var game = TestGame.Start();
        Resources.Register("style", new ShopStyle());
        Assert.IsType<ShopStyle>(new AssetLoader().LoadAsset("style"));
        Assert.Null(new AssetLoader().LoadAsset("gone"));
        Assert.Single(game.Log, static line => line.ToString().Contains("asset gone not found!"));
    }
}
