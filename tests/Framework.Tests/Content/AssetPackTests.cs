/*
 * Checks that bundles can be read out of the middle of a file that an asset pack store hands over.
 * Store plays both the delivery service and its own download request, and its answers all depend
 * on how often it has asked the player. The test writes two bundles into one file, notes where
 * each begins, puts the configuration and the store in place, and only then lets the world get
 * ready and forces a download.
 */
using static Spindrift.Framework.AssetBundlesPackConfig;

namespace Spindrift.Tests;

public class AssetPackTests
{
    sealed record Answer<T>(T Result) : IAssetPackOperation<T>
    {
        public bool IsDone => true;

        public string? Error => null;
    }

    /// <summary>Has one pack, which waits for Wi-Fi until the player has agreed; the first time the player does not.</summary>
    sealed class Store(Dictionary<string, AssetLocation> places) : IAssetPackDelivery, IAssetPackRequest
    {
        /// <summary>
        /// The one thing that changes here: at 2 the request turns from waiting to done, and the
        /// pack counts as downloaded.
        /// </summary>
        public int Questions { get; private set; }

        public bool IsDone => Questions > 1;

        public AssetDeliveryStatus Status => IsDone ? AssetDeliveryStatus.Available : AssetDeliveryStatus.WaitingForWifi;

        public string? Error => null;

        public float DownloadProgress => 0;

        public AssetLocation? GetAssetLocation(string assetName) => places.GetValueOrDefault(assetName);

        public void AttemptCancel() { }

        public bool IsDownloaded(string packName) => IsDone;

        /// <summary>
        /// The store is its own request, so progress seen through the request is the state of the
        /// store.
        /// </summary>
        public IAssetPackRequest RetrieveAssetPackAsync(string packName) => this;

        public IAssetPackOperation<bool> RemoveAssetPack(string packName) => new Answer<bool>(true);

        public IAssetPackOperation<long> GetDownloadSize(string packName) => new Answer<long>(1000);

        /// <summary>
        /// The count goes up before it is compared: the first call makes it 1 and is denied, the
        /// second makes it 2 and is accepted.
        /// </summary>
        public IAssetPackOperation<ConfirmationDialogResult> ShowCellularDataConfirmation() =>
            new Answer<ConfirmationDialogResult>(++Questions > 1 ? ConfirmationDialogResult.Accepted : ConfirmationDialogResult.Denied);
    }

    [Fact]
    public void A_store_delivers_a_bundle_and_a_package_inside_one_file()
    {
        using var world = new BundleWorld();
        var (sources, pack) = (BundlesSources.Instance, Path.Combine(world.Folder("store"), "pack"));
        Dictionary<string, AssetLocation> places = [];
        // These 15 bytes push the first bundle away from the start, so a reader that ignored the
        // offset would not find it.
        File.WriteAllText(pack, "the store's own");
        foreach (var name in (string[])["ui.hd", "events.hd"])
        {
            // The length before appending is the place where the bundle will begin, so this has to
            // come before the append.
            places[name] = new AssetLocation(pack, new FileInfo(pack).Length);
            File.AppendAllBytes(pack, File.ReadAllBytes(Path.Combine(world.Folder("made/server"), sources.GetBundleSource(name))));
        }
        sources.playAssetDelivery = true;
        sources.bundlesPacks.packs =
            [.. places.Keys.Select(static name => new PackConfigItem { packName = "art", assetBundleName = name })];
        var store = new Store(places);
        Services.Add<IAssetPackDelivery>(store);

        Assert.False(world.Ready().ExistsCurrentOrIncludedBundle("race.hd"));
        AssetBundleDownloader.Instance!.ForceDownload("race.hd");
        world.Until(static () => !AssetBundleDownloader.Instance!.IsDownloading);
        // Being denied once must lead to a second question, and being accepted to no third.
        Assert.Equal(2, store.Questions);
        Assert.IsType<Sprite>(world.Run(BundleWorld.Manager.LoadAssetFromBundleAsync(Bundled.Picture("race.hd", "balloon"))));
        Assert.Equal("ui.hd", BundleWorld.Manager.GetLoadedBundle("ui")!.Name);
    }
}
