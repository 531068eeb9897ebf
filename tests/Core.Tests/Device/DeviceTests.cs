/*
 * Checks how the game sees the device it runs on: shape and size of the screen, rotation, ids, and
 * a checksum. Most tests put a DeviceStatus or a helper into a scene, change a fake window or
 * rotation, and step the game so that the component can notice. The rotation tests then read from
 * the fake what the game has asked of the device.
 */
using Spindrift.Core;
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class DeviceTests
{
    /// <summary>
    /// The shape need not match exactly: 1550 by 1000 is 1.55 and still passes for 3 by 2. A shape
    /// that is not supported can be wide all the same, since 2400 by 1080 is about 2.22, above 1.5.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, AspectRatioSupport.Aspect16by9, true)]
    [InlineData(1550, 1000, AspectRatioSupport.Aspect3by2, false)]
    [InlineData(1600, 1000, AspectRatioSupport.Aspect16by10, true)]
    [InlineData(2400, 1080, AspectRatioSupport.Unsupported, true)]
    [InlineData(1080, 1920, AspectRatioSupport.Unsupported, false)]
    public void Screens_are_told_apart_by_their_shape(int width, int height, AspectRatioSupport shape, bool isWide)
    {
        var (window, status) = (new QuietWindow { Width = width, Height = height }, new DeviceStatus());
        using var game = TestGame.Start(() => new SceneObject { status }, new Devices { Window = window });
        Assert.Equal((shape, isWide), (status.AspectRatio, status.AspectRationHigherThan(AspectRatioSupport.Aspect3by2)));
        // The diagonal in pixels is divided by 420 per inch: 1920 by 1080 gives about 2203 pixels,
        // or 5.25 inches.
        Assert.Equal(MathF.Sqrt(width * width + height * height) / 420, status.ScreenSizeInInches, 3);
    }

    [Fact]
    public void A_new_size_and_another_way_to_hold_the_device_are_told_once()
    {
        var (window, rotation, status, news) = (new QuietWindow(), new NoRotation(), new DeviceStatus(), new List<string>());
        using var game = TestGame.Start(() => new SceneObject { status }, new Devices { Window = window, Rotation = rotation });
        status.OnResolutionChange += size => news.Add($"{size.X}x{size.Y}");
        status.OnOrientationChange += held => news.Add($"{held}");
        // The state at the start is no news, so nothing may be told before something changes.
        game.Step(2);
        Assert.Empty(news);
        (window.Width, window.Height, rotation.Held) = (1500, 1000, DeviceOrientation.LandscapeLeft);
        game.Step(2);
        // Lying flat says nothing about how the picture should stand, so the last orientation is
        // kept and no event is raised.
        rotation.Held = DeviceOrientation.FaceUp;
        game.Step(2);
        Assert.Equal(["1500x1000", "LandscapeLeft"], news);
        Assert.Equal((DeviceOrientation.LandscapeLeft, AspectRatioSupport.Aspect3by2), (status.Orientation, status.AspectRatio));

        // The device still lies face up, which gives no orientation to lock to, so Fixed stays
        // Unknown. Once it is held upright, the same call fixes Portrait.
        AutoRotationLocker.Lock();
        Assert.Equal(DeviceOrientation.Unknown, rotation.Fixed);
        rotation.Held = DeviceOrientation.Portrait;
        AutoRotationLocker.Lock();
        Assert.Equal(DeviceOrientation.Portrait, rotation.Fixed);
        AutoRotationLocker.Release();
        Assert.Equal(DeviceOrientation.Unknown, rotation.Fixed);
    }

    /// <summary>
    /// The limit in inches works in opposite directions: Landscape forbids rotation at a limit of 0
    /// but not at 4, Portrait forbids it at 9 but not at 0. None forbids nothing, whatever the
    /// limit.
    /// </summary>
    [Theory]
    [InlineData(DeviceStatusBlockMode.None, 9, false, true, true)]
    [InlineData(DeviceStatusBlockMode.Landscape, 0, true, false, true)]
    [InlineData(DeviceStatusBlockMode.Landscape, 4, false, true, true)]
    [InlineData(DeviceStatusBlockMode.Portrait, 0, false, true, true)]
    [InlineData(DeviceStatusBlockMode.Portrait, 9, true, true, false)]
    public void Small_screens_keep_to_one_orientation(
        DeviceStatusBlockMode mode, float inches, bool isForbidden, bool portrait, bool landscape)
    {
        var (rotation, status) = (new NoRotation(), new DeviceStatus());
        using var game = TestGame.Start(() => new SceneObject { status }, new Devices { Rotation = rotation });
        status.Init(mode, inches, logAsToast: false);
        status.UnlockRotation();
        Assert.Equal((isForbidden, isForbidden), (status.IsRotationForbidden, status.IsRotationLock));
        Assert.Equal((portrait, landscape), (rotation.AllowsPortrait, rotation.AllowsLandscape));
        // The screen is fixed only after a while, so the game plays for just over a second. Only
        // the portrait case ends with a fixed orientation.
        game.Play(1.1f);
        Assert.Equal(isForbidden && portrait ? DeviceOrientation.Portrait : DeviceOrientation.Unknown, rotation.Fixed);
    }

    [Fact]
    public void An_installation_keeps_its_id_until_it_is_reset()
    {
        using var game = TestGame.Start();
        // A stored text "null" must count as no id, so Get has to make a new one in the form of a
        // GUID and keep it.
        Preferences.Set("DeviceID", "null");
        var id = DeviceIDHelper.Get();
        Assert.Matches("^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$", id);
        Assert.Equal(id, DeviceIDHelper.Get());
        Assert.NotEqual(id, DeviceIDHelper.Reset());
        DeviceIDHelper.Set("mine");
        Assert.Equal("mine", DeviceIDHelper.Get());
        Assert.Equal("", DeviceIDHelper.GetAndroidID());
    }

    [Fact]
    public void Whoever_does_not_want_to_be_recognised_has_no_advertising_id()
    {
        var helper = new AdvertisementIDHelper();
        using var game = TestGame.Start(() => new SceneObject { helper });
        Assert.Equal("", AdvertisementIDHelper.AdvertisementID);
        // The same id arrives twice, and only the tracking flag decides whether it is given out; a
        // refusal also clears an id that was known before.
        helper.OnAdvertisingIdentifierReceived("id", trackingEnabled: true, "");
        Assert.Equal("id", AdvertisementIDHelper.AdvertisementID);
        helper.OnAdvertisingIdentifierReceived("id", trackingEnabled: false, "");
        Assert.Equal("", AdvertisementIDHelper.AdvertisementID);
    }

    [Fact]
    public void A_checksum_folds_all_bytes_into_four()
    {
        var hash = new CustomHash();
        // Bytes are folded with exclusive or into four places in turn. The count of 3 leaves out
        // the 9, so the places hold 1, 2, 3, 0; then 4 goes to the last place and 5 wraps to the
        // first, where 1 xor 5 is 4.
        hash.ProcessBytes([1, 2, 3, 9], 3);
        hash.ProcessStream(new MemoryStream([4, 5]));
        Assert.Equal([4, 2, 3, 4], hash.GetHash());
        // Zeros change nothing under exclusive or, however many buffers the stream fills.
        hash.ProcessStream(new MemoryStream(new byte[3000]));
        Assert.Equal([4, 2, 3, 4], hash.GetHash());
    }
}
