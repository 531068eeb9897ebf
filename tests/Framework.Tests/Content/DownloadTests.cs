/*
 * Runs the bundle downloader against a local server that hands out really built bundles, and
 * checks what is asked for, stored and shown. A BundleWorld made for each test case holds the
 * server, the game and the download folder. Faults are set on the server before the game is
 * stepped, since requests go out only as it runs. Stall stops the first transfer halfway, FetchAll
 * forces the event package, and Pass waits until the downloader has nothing under way. Requests
 * are compared as "1 ui.hd", the server's number and the bundle, and the list starts empty again
 * after each Launch.
 */
using System.IO.Hashing;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class DownloadTests : IDisposable
{
    /// <summary>
    /// The event drops its subscribers, so a changed Level is noticed only by code that calls
    /// GetUserLevel again.
    /// </summary>
    sealed class Levels : ILevelManager
    {
        public int Level = 1;

        public event LevelChangedEventDelegate? LevelChangedEvent { add { } remove { } }

        public bool IsLoaded => true;

        public int GetUserLevel() => Level;

        public void RegisterAdditionalLevelsProvider(IAdditionalLevelsProvider provider) { }

        public int GetAmountAvailableLevels() => 100;
    }

    readonly BundleWorld _world = new(online: true);

    static AssetBundleDownloader Downloader => AssetBundleDownloader.Instance!;

    /// <summary>
    /// The recipe draws close_x at size 8, so the included variant, 8 wide, gives 1 and the
    /// downloaded one, 16 wide, gives 2. A new reference is made at each call, so the answer
    /// follows a swap of bundles.
    /// </summary>
    static int Sharpness => new ImageAssetReference(Bundled.Picture("ui.hd", "close_x")).Sprite!.Texture!.Width / 8;

    /// <summary>
    /// Never null here, because the world is built with online: true.
    /// </summary>
    StudioServer Server => _world.Server!;

    /// <summary>What was asked for, each behind the number of its server.</summary>
    IEnumerable<string> Asked => _world.Asked.Select(url =>
        $"{(url.StartsWith(Server.Addresses.assetBundleServers[0].baseUrl + "/") ? 1 : 2)} {url.Split('/')[^1].Split('_')[0]}");

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// The package's softDownloadAt is 2, yet at level 2 only ui.hd is fetched; the level has to
    /// pass the limit, so 3 lets the package come.
    /// </summary>
    [Fact]
    public void The_sharp_pictures_come_with_the_next_scene_events_wait_for_their_level_and_the_next_launch_fetches_nothing()
    {
        var levels = new Levels { Level = 2 };
        Services.Add<ILevelManager>(levels);
        var manager = _world.Ready();
        manager.ForbidUnloadingOfBundle("ui.hd");
        // Taken before the download, so that it can be checked later that the swap leaves a
        // picture already in use alive.
        var plain = new ImageAssetReference(Bundled.Picture("ui.hd", "close_x")).Sprite;
        List<string> swapped = [];
        manager.BundleSwapped += swapped.Add;
        // race.hd lies in the events package, which is the second transfer after ui.hd.
        Assert.Equal((1, 2), (Downloader.NumOperationsUpTo("ui.hd"), Downloader.NumOperationsUpTo("race.hd")));
        _world.Until(static () => Downloader.CompletedOperations == 1);
        _world.Game.Play(5);
        Assert.Equal(["1 ui.hd"], Asked);
        // The file is there by now, but the open bundle is swapped only when a scene loads.
        Assert.Equal(1, Sharpness);
        _world.NextScene();
        Assert.Equal(["ui.hd"], swapped);
        Assert.Equal((2, true), (Sharpness, Life.Alive(plain)));

        // A file with a foreign name in the download folder; it must be gone when Stored is
        // compared below.
        File.WriteAllText(Path.Combine(_world.Downloads, "old_0123"), "of an earlier build");
        // Paused before the level rises, so the five seconds show that a level that is high enough
        // starts nothing until Resume.
        Downloader.Pause();
        levels.Level = 3;
        _world.Game.Play(5);
        Assert.Null(Downloader.CurrentBundle);
        Downloader.Resume();
        Pass();
        Assert.Equal(["pass.hd", "race.hd", "ui.hd"], _world.Stored);
        Assert.NotNull(new ImageAssetReference(Bundled.Picture("race.hd", "balloon")).Sprite);

        _world.Launch();
        _world.Ready();
        // Forces the package too, so the empty list proves that the stored files were enough and
        // not that the level held it back.
        FetchAll();
        Assert.Equal(2, Sharpness);
        Assert.Empty(Asked);
    }

    /// <summary>
    /// Each operation has three tries, two at one server and one at the other. The next operation
    /// stays with the server that was tried last, which is why events.hd is asked of server 2.
    /// </summary>
    [Theory]
    [InlineData(Fault.WrongByte)]
    [InlineData(Fault.Cut)]
    [InlineData(Fault.NoJson)]
    [InlineData(Fault.NotFound)]
    public void What_both_servers_spoil_is_never_stored_holds_nothing_up_and_comes_in_a_later_pass(Fault fault)
    {
        Server.Faults.Add("/bundles/ui", fault, Faults.Always);
        _world.Ready();
        FetchAll();
        Assert.Equal(["1 ui.hd", "1 ui.hd", "2 ui.hd", "2 events.hd"], Asked);
        Assert.Equal(["pass.hd", "race.hd"], _world.Stored);
        Assert.Equal(1, Sharpness);
        Server.Faults.Heal();
        // Nothing is forced here: the downloader comes back to the missing bundle by itself.
        _world.Until(static () => AssetBundleLocalStorage.ExistsDownloadedBundle("ui.hd"));
    }

    /// <summary>
    /// race.hd and pass.hd arrive together in one package, so a fault in it must leave neither
    /// behind, while ui.hd, a download of its own, is kept.
    /// </summary>
    [Theory]
    [InlineData(Fault.WrongByte)]
    [InlineData(Fault.Cut)]
    [InlineData(Fault.NoJson)]
    public void A_spoilt_package_gives_none_of_its_bundles(Fault fault)
    {
        Server.Faults.Add("/bundles/events", fault, Faults.Always);
        FetchAll();
        Assert.Equal(["ui.hd"], _world.Stored);
    }

    [Fact]
    public void With_the_plug_pulled_it_tries_both_servers_in_turn_until_one_answers()
    {
        Server.Stop();
        Downloader.SetPreferredCdn(AssetBundleServer.CDN.Amazon);
        // Waiting for CurrentBundle to be null lets the eighth attempt end first, so that it
        // cannot be answered by the server started below.
        _world.Until(() => Attempts().Count() == 8 && Downloader.CurrentBundle is null);
        // In threes this reads FFT, TTF, FF: two tries at one server, one at the other, and the
        // next round begins where the last ended. The ninth try falls to the first server, as "1
        // ui.hd" confirms.
        Assert.Equal("FFTTTFFF", string.Concat(Attempts()));
        Server.Start();
        _world.Until(static () => AssetBundleLocalStorage.ExistsDownloadedBundle("ui.hd"));
        Assert.Equal(["1 ui.hd"], Asked);

        // Takes the first letter of the last word, True or False, from each log line that
        // announces a download, so it depends on the wording of that line.
        IEnumerable<char> Attempts() =>
            _world.Game.Log.Where(static line => line.Text.Contains("will download")).Select(static line => line.Text.Split(' ')[^1][0]);
    }

    /// <summary>
    /// Only Pass moves the line's clock, so stepping the game does not count as standing still.
    /// After 9 seconds the transfer is still held at half; 9 + 2 = 11 is over the limit, and the
    /// second request gets through.
    /// </summary>
    [Fact]
    public void A_transfer_that_stands_still_for_more_than_ten_seconds_is_begun_again()
    {
        var half = Stall();
        _world.Pass(9);
        _world.Game.Step(5);
        Assert.Equal(half, Downloader.CurrentOperationProgress);
        _world.Pass(2);
        _world.Until(static () => AssetBundleLocalStorage.ExistsDownloadedBundle("ui.hd"));
        Assert.Equal(["1 ui.hd", "1 ui.hd"], Asked);
    }

    [Fact]
    public void What_a_kill_in_the_middle_leaves_does_not_count_and_is_cleared_away()
    {
        var half = Stall();
        _world.Until(() => Directory.GetFiles(_world.Downloads) is [var file] && new FileInfo(file).Length == half);
        var growing = Directory.GetFiles(_world.Downloads)[0];
        // Launch ends the old game in good order, which a kill would not. The half file is
        // therefore copied aside and put back afterwards, as a kill would have left it.
        File.Copy(growing, Path.Combine(_world.Folder("kill"), "rest"));
        _world.Launch();
        File.Copy(Path.Combine(_world.Folder("kill"), "rest"), growing, overwrite: true);
        File.WriteAllText(AssetBundleLocalStorage.GetDownloadedBundlePath("race.hd") + ".new", "half unpacked");

        Assert.False(AssetBundleLocalStorage.ExistsDownloadedBundle("ui.hd") || AssetBundleLocalStorage.ExistsDownloadedBundle("race.hd"));
        _world.Ready();
        FetchAll();
        // Stored cuts names at the first underscore and keeps doubles, so a remnant would show as
        // a second ui.hd or race.hd.
        Assert.Equal(["pass.hd", "race.hd", "ui.hd"], _world.Stored);
        Assert.Equal(2, Sharpness);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_download_that_was_damaged_on_the_disk_gives_way_to_the_included_variant_and_is_fetched_again(bool plainIsOpen)
    {
        var manager = _world.Ready();
        manager.ForbidUnloadingOfBundle("ui.hd");
        // Opens the included variant before the download, so the damaged file is met during a
        // swap; otherwise it is met when the bundle is first opened.
        if (plainIsOpen) manager.GetBundle("ui.hd");
        FetchAll();
        // One byte less is enough to make the stored file unusable.
        using (var file = File.OpenWrite(AssetBundleLocalStorage.GetDownloadedBundlePath("ui.hd"))) file.SetLength(file.Length - 1);
        if (plainIsOpen) _world.Game.Expect("Swap operation :: Failed", times: 1);
        _world.NextScene("ui.hd");
        Assert.Equal(1, Sharpness);

        Downloader.Restart();
        Pass();
        _world.NextScene();
        Assert.Equal(2, Sharpness);
    }

    /// <summary>
    /// The stalled ui.hd is finished and not asked for again. The package, forced as events.hd, is
    /// then fetched as events.md, since the variant changed before its turn came.
    /// </summary>
    [Fact]
    public void Another_variant_begins_the_order_anew_when_the_running_download_has_ended()
    {
        Stall();
        Downloader.ForceDownload("events.hd");
        BundleWorld.Manager.ActiveVariant = "md";
        Server.Faults.Heal();
        Pass();
        Assert.Equal(["1 ui.hd", "1 events.md"], Asked);
    }

    [Fact]
    public void The_bar_follows_the_download_says_when_nothing_moves_and_the_start_goes_on_without_it()
    {
        PopupsList.Add<NoInternetPopup>();
        var popups = Services.Add(new PopupManager());
        Server.Faults.Add("/", Fault.Stall);
        var stage = new DownloadingLoadingStage();
        var finished = 0;
        stage.StageFinished += () => finished++;
        _world.Game.Add(stage.In(Box.Fill()));
        stage.StartStage();
        var view = S.DI<DownloadingSceneView>()!;
        _world.Until(() => view.progressLabel.Text.EndsWith("... (1/1) 50%") && Downloader.CurrentOperationProgress == HalfOfUi);
        Assert.Equal(0.5f, view.progressBar.face!.Value, 0.01f);

        // Play leaves the line's clock alone, so the transfer is not begun again meanwhile. The
        // label appears after about 20 quiet seconds: not yet at 20.5, but at 21.5.
        _world.Game.Play(20.5f);        // a second of it until it has seen the last byte
        Assert.False(view.noInternetLabel!.Enabled);
        _world.Game.Play(1);
        Assert.True(view.noInternetLabel.Enabled && !view.downloadingLabel!.Enabled);
        _world.Until(() => popups.ActivePopup is NoInternetPopup);
        Assert.Equal(0, finished);
        _world.Game.Play(5);
        // The stage ends once, without the download, and leaves no popup or lock behind.
        Assert.Equal((1, false, null), (finished, popups.IsPopupOpenedOrOpening || popups.IsGuiLocked, popups.PopupParent));
        Server.Faults.Heal();
        _world.Until(static () => AssetBundleLocalStorage.ExistsDownloadedBundle("ui.hd"));
    }

    [Fact]
    public void The_popup_goes_when_the_download_moves_again_and_does_not_come_twice()
    {
        PopupsList.Add<NoInternetPopup>();
        var popups = Services.Add(new PopupManager());
        _world.Game.Add(DownloadingSceneView.Build(out var view));
        view.OnNoInternet();
        _world.Until(() => popups.ActivePopup is NoInternetPopup);
        view.OnInternet();
        view.OnNoInternet();
        _world.Game.Play(1);
        Assert.Equal((false, true), (popups.IsPopupOpenedOrOpening, view.noInternetLabel!.Enabled));
    }

    [Fact]
    public void Servers_that_are_gone_hold_a_start_that_can_do_without_them_only_until_both_were_tried()
    {
        Server.Stop();
        var stage = new DownloadingLoadingStage();
        var isFinished = false;
        stage.StageFinished += () => isFinished = true;
        _world.Game.Add(stage.In(Box.Fill()));
        stage.StartStage();
        _world.Until(() => isFinished);
        Assert.InRange(Time.Real, 2, 4);
    }

    /// <summary>
    /// The first download is over before the login, so only the second can follow the answer. The
    /// list also holds the login's own requests, hence the filter on ".hd".
    /// </summary>
    [Fact]
    public void The_login_says_which_server_is_asked_first()
    {
        Server.Routes.AddText("POST", "/mobile/auth", static _ => """{"token":"t","preferredServer":"amazon"}""");
        _world.Until(static () => Downloader.CompletedOperations == 1);
        var session = new CommonAuthorizationServerApi("device", pingPeriod: 0, Server.Url, installReferrer: null);
        session.Login(automatic: false);
        _world.Until(() => session.CurrentSessionState == SessionState.Opened);
        FetchAll();
        Assert.Equal(["1 ui.hd", "2 events.hd"], Asked.Where(static asked => asked.EndsWith(".hd")));
    }

    /// <summary>
    /// The share moves the bar only between 0.3 and 0.7: 0.3 + 0.4 × 0.75 = 0.6. Below and above
    /// that, time fills it: with share 0 it reaches 0.15 after 3.5 seconds and stops at 0.3; with
    /// share 1 it has gone from 0.7 to 0.85.
    /// </summary>
    [Theory]
    [InlineData(0, 3.5f, 0.15f)]
    [InlineData(0, 60, 0.3f)]
    [InlineData(0.75f, 60, 0.6f)]
    [InlineData(1, 3.5f, 0.85f)]
    public void At_both_ends_the_bar_creeps(float share, float seconds, float fill)
    {
        _world.Game.Add(DownloadingSceneView.Build(out var view));
        view.UpdateProgressBar(2, 3, share);
        _world.Game.Play(seconds);
        // The second call with the same share brings the bar up to date with the time that has
        // passed.
        view.UpdateProgressBar(2, 3, share);
        Assert.Equal(fill, view.progressBar.face!.Value, 0.002f);
        Assert.EndsWith($"... (2/3) {fill * 100:F0}%", view.progressLabel.Text);
    }

    [Fact]
    public void Pieces_of_any_size_reach_the_file_in_their_order()
    {
        var bytes = new byte[1_300_000];
        new Random(2).NextBytes(bytes);
        var path = Path.Combine(_world.Downloads, "file");
        var handler = new DownloadHandlerFile(path);
        // Pieces of 1, 69,999, 630,000 and 600,000 bytes, which make up the 1,300,000.
        foreach (var piece in (Range[])[0..1, 1..70_000, 70_000..700_000, 700_000..]) Assert.True(handler.ReceiveData(bytes.AsSpan(piece)));
        // Until the content is completed there is neither a hash nor a file under the final name.
        Assert.Equal(("", false), (handler.GetHash(), File.Exists(path)));
        handler.CompleteContent();
        handler.Cleanup();
        Assert.Equal($"{Crc32.HashToUInt32(bytes):X8}", handler.GetHash());
        Assert.Equal(bytes, File.ReadAllBytes(path));
    }

    [Fact]
    public void A_full_disk_is_told_to_the_player_and_nobody_waits_for_ever()
    {
        // This Linux device refuses each write as if the disk were full. Where it is missing, the
        // test ends without checking anything.
        if (!File.Exists("/dev/full")) return;
        var name = Path.GetFileName(AssetBundleLocalStorage.GetDownloadedBundlePath("ui.hd"));
        // The link must bear the very name the download writes to before it is finished, or the
        // writes would go to the real disk.
        File.CreateSymbolicLink(Path.Combine(_world.Downloads, $"{name}_tmp.temp"), "/dev/full");
        _world.Game.Expect("no_room_on_device");
        FetchAll();
        Assert.Equal(2, Asked.Count(static asked => asked.EndsWith("ui.hd")));
    }

    /// <summary>
    /// Has to equal the number of bytes that Fault.Stall lets through, or waiting for it would run
    /// into the time limit of Until.
    /// </summary>
    static int HalfOfUi => BundlesSources.Instance.GetBundleSize("ui.hd") / 2;

    /// <summary>Until half of the first download has arrived.</summary>
    int Stall()
    {
        Server.Faults.Add("/", Fault.Stall);
        _world.Until(static () => Downloader.CurrentOperationProgress == HalfOfUi);
        _world.Game.Step();
        return HalfOfUi;
    }

    void FetchAll()
    {
        // Without this the level limit could hold the package back, and Pass would end with ui.hd
        // alone.
        Downloader.ForceDownload("events.hd");
        Pass();
    }

    /// <summary>
    /// Waits for the end of the order, not for its success: bundles that failed are missing
    /// afterwards.
    /// </summary>
    void Pass() => _world.Until(static () => !Downloader.IsDownloading);
}
