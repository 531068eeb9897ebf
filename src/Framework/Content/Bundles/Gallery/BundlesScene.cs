/*
 * Builds a gallery page from a picture grid, a scrolling list of rows and two buttons. The grid
 * and the rows watch the shared bundle manager, so opening or closing a bundle in a row also
 * changes the pictures. The variant button changes the manager's active variant and then queues
 * swaps for the stored bundles.
 */
namespace Spindrift.Framework;

/// <summary>Gallery scene that shows the pictures of the open bundles, and a row for each bundle.</summary>
static class BundlesScene
{
    internal const string Name = "bundles";

    internal static SceneObject Build()
    {
        var manager = CommonAssetBundleManager.Instance!;
        var rows = new SceneObject("Bundles", Box.FromTop()) { new Column { Spacing = 12 }, Names().Select(BundleRow.Build) };
        return GalleryStage.Showing(
            new Pictures().At(40, 30, 1000, 830),
            rows.Scrolls(Box.At(40, 880, 1000, 850)),
            new PushButton("", OtherVariant) { Tones = Tones.Neutral }.At(40, 1756, 490, 124)
                .Shows(() => manager.ActiveVariant, static variant => $"Variant: {variant}"),
            new PushButton("Next scene", NextScene).At(550, 1756, 490, 124));

        void OtherVariant()
        {
            manager.ActiveVariant = manager.ActiveVariant == AssetBundleChooser.HD ? AssetBundleChooser.MD : AssetBundleChooser.HD;
            // Names is evaluated after the assignment above, so it yields names of the new
            // variant. Bundles that are not stored in that variant get no swap.
            foreach (var name in Names().Where(AssetBundleLocalStorage.ExistsDownloadedBundle)) manager.AddSwapOperation(new(name));
        }

        // Listed names that map to the same name in the active variant would otherwise give
        // duplicate rows and swaps.
        IEnumerable<string> Names() => BundlesSources.Instance.BundleNames.Select(manager.VariantedName).Distinct();
    }

    static void NextScene() => Resolver.Need<SceneLoaderManager>().LoadScene(
        Name, factory: static scene => CommonAssetBundleManager.LoadLevelAsync(CommonAssetBundleManager.RESOURCE_BUNDLE_NAME, scene));

    /// <summary>Shows the pictures, the first large enough to tell the variants apart.</summary>
    sealed class Pictures : Component
    {
        /// <summary>
        /// Step is a cell of 150 plus a gap of 16. The large picture takes the top left 3 by 3
        /// cells, 3 * 166 - 16 = 482 units wide.
        /// </summary>
        const int Small = 150, Step = 166, Columns = 6, Lines = 5, Covered = 3;

        protected override void Wake()
        {
            var (manager, follower) = (CommonAssetBundleManager.Instance!, this.Follow(Show));
            // Each listed bundle is watched separately, and a change in one of them rebuilds the
            // whole grid.
            foreach (var name in BundlesSources.Instance.BundleNames) follower.Value(() => manager.GetLoadedBundle(name));
        }

        void Show()
        {
            foreach (var old in Object.Children) old.Destroy();
            // Bundled.Ui comes first, so when it is open and has sprites, one of them becomes the
            // large picture.
            var open = BundlesSources.Instance.BundleNames.Prepend(Bundled.Ui).Select(CommonAssetBundleManager.Instance!.GetLoadedBundle);
            // The first OfType drops closed bundles, the last one drops paths that give no sprite.
            // Distinct is needed because two names can lead to the same open bundle.
            var sprites = open.OfType<Bundle>().Distinct().SelectMany(static b => b.Paths.Select(b.Load<Sprite>)).OfType<Sprite>().ToList();
            if (sprites.Count == 0) return;
            Object.Add(new WellFace().At(10, 0, Covered * Step - 16, Covered * Step - 16,
                new Image { Sprite = sprites[0] }.At(31, 6, 420, 420),
                Fonts.Body(32, Palette.Foam).Says($"{sprites[0].Name}, {sprites[0].Texture!.Width} px").At(0, 424, 482, 50)));
            // Leaves 30 - 9 = 21 cells. The first is i = 3, at x = 3 * 166 + 10 = 508. Zip ends
            // with the shorter side, so sprites after the 22nd are not shown.
            var places = Enumerable.Range(0, Columns * Lines).Where(static i => i % Columns >= Covered || i / Columns >= Covered);
            foreach (var (sprite, i) in sprites.Skip(1).Zip(places))
            {
                var picture = new Image { Sprite = sprite, KeepsAspect = true }.At(10, 10, Small - 20, Small - 20);
                Object.Add(new WellFace().At(i % Columns * Step + 10, i / Columns * Step, Small, Small, picture));
            }
        }
    }
}
