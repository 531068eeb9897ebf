/*
 * Turns the state of one bundle into texts and button states, while the buttons act on the shared
 * bundle manager and downloader. Wake ties Show to the wanted name and State, and Update moves the
 * progress bar. The name is mapped to the active variant at each use, so a row follows a switch of
 * variants. A mark set by the row is taken back when the row is destroyed.
 */
namespace Spindrift.Framework;

/// <summary>A developer's view of one bundle: its state, and buttons to download, open, close and mark it.</summary>
public sealed class BundleRow : Component
{
    readonly CommonAssetBundleManager _manager = CommonAssetBundleManager.Instance!;
    readonly Label _title = Fonts.Number(38).Says(align: TextAlign.Left).Shrinks();
    readonly Label _state = Fonts.BodyLight(28).Says(align: TextAlign.Left).Shrinks();
    readonly BarFace _bar = new() { HasLine = false, Inset = 2 };
    readonly PushButton _step = new(), _mark = new() { Tones = Tones.Neutral };
    readonly string _bundle;
    /// <summary>
    /// Whether this row holds a mark of its own; State counts the marks of other holders too.
    /// </summary>
    bool _hasMarked;

    BundleRow(string bundle) => (_bundle, _step.Clicked, _mark.Clicked) = (bundle, Step, Mark);

    string Wanted => _manager.VariantedName(_bundle);

    (bool IsStored, Bundle? Open, int Marks) State =>
        (AssetBundleLocalStorage.ExistsDownloadedBundle(Wanted), _manager.GetLoadedBundle(Wanted), _manager.MarksOf(Wanted));

    /// <summary>Builds the row for a column that is 1000 units wide.</summary>
    public static SceneObject Build(string bundle)
    {
        var row = new BundleRow(bundle);
        return new RowFace().In(Box.Across(110),
            row._title.At(28, 8, 520, 48), row._state.At(28, 54, 520, 36), row._bar.At(28, 92, 520, 12),
            row._step.At(566, 14, 200, 82), row._mark.At(782, 14, 200, 82)).With(row).Named(Bundle.BaseName(bundle));
    }

    protected override void Wake() => this.Follow(Show).Value(() => (Wanted, State));

    protected override void Update()
    {
        var downloader = AssetBundleDownloader.HasInstance ? AssetBundleDownloader.Instance : null;
        // Progress is reported for the carrier, so the rows of bundles that share one carrier show
        // their bars together.
        _bar.Enabled = downloader?.CurrentBundle == BundlesSources.Instance.CarrierOf(Wanted);
        // A total of 0 would divide by zero; it counts as 1.
        if (_bar.Enabled) _bar.Value = downloader!.CurrentOperationProgress / Math.Max(1, downloader.CurrentOperationTotal);
    }

    protected override void Destroyed()
    {
        // Mark toggles, so calling it while the mark is held releases it. The manager may already
        // be gone.
        if (_hasMarked && Life.Alive(_manager)) Mark();
    }

    void Show()
    {
        var (isStored, open, marks) = State;
        var where = AssetBundleLocalStorage.IncludedBundles.Contains(Wanted) ? "included" : isStored ? "downloaded" : "not stored";
        var how = open is null ? "closed" : open.Name == Wanted ? "open" : $"open as {CommonAssetBundleManager.GetVariantName(open.Name)}";
        // Rounds up to whole KB: 1025 bytes show as 2.
        _title.Text = $"{Wanted}  <color=#7FA9B2>{(BundlesSources.Instance.GetBundleSize(Wanted) + 1023) / 1024} KB</color>";
        _state.Text = $"{where}, {how}, marks: {marks}";
        _step.Text = !isStored ? "Fetch" : open is null ? "Open" : "Close";
        // Only closing is blocked by marks; fetching and opening stay possible.
        _step.Interactable = !isStored || open is null || marks == 0;
        _mark.Text = _hasMarked ? "Let go" : "Mark";
    }

    void Step()
    {
        // Tests in the same order as the button's text in Show, so that the click does what the
        // text says.
        if (!AssetBundleLocalStorage.ExistsDownloadedBundle(Wanted)) AssetBundleDownloader.Instance!.ForceDownload(Wanted);
        else if (_manager.IsBundleLoaded(Wanted)) _manager.UnloadBundle(Wanted, unloadAllLoadedObjects: true);
        else _manager.LoadBundle(Wanted);
    }

    void Mark()
    {
        _hasMarked = !_hasMarked;
        if (_hasMarked) _manager.ForbidUnloadingOfBundle(_bundle);
        else _manager.RemoveFromImmortalBundles(_bundle);
    }
}
