namespace Spindrift.Framework;

/// <summary>A progress bar with text for a download that the player waits for. It says so when there is no progress.</summary>
public sealed class DownloadingSceneView : Component, ISceneComponent
{
    /// <summary>Real seconds without progress until "no internet" appears, and between two checks.</summary>
    public const float HANG_TIME = 20, CHECK_SECONDS = 1;

    public required Label progressLabel;
    public required ProgressBarController progressBar;

    /// <summary>The texts, of which one is shown at a time. Without both, stalled downloads are not announced.</summary>
    public Label? downloadingLabel, noInternetLabel;

    /// <summary>The popup that opens the first time that a download stalls.</summary>
    public string noInternetPopup = nameof(NoInternetPopup);

    public bool initOnStart = true;

    /// <summary>
    /// At the start and the end of a download no bytes are counted: the bar then moves by itself, over this share in this many seconds.
    /// </summary>
    public float progressBarStartPercent = 0.3f, progressBarStartTime = 7, progressBarFinishPercent = 0.3f, progressBarFinishTime = 7;

    AssetBundleDownloader? _downloader;
    DownloadingSceneController? _controller;
    Popup? _openedPopup;
    SceneObject? _popupParent;
    (int Operation, int Of, int Percent) _shown;
    int _totalOperations, _lastTotalOperations, _currentOperation;
    float _lastProgress;
    double _lastTime, _startedAt, _finishingSince;
    bool _popupOpened;

    /// <summary>Real seconds since the last progress.</summary>
    public double StillFor => Time.Real - _lastTime;

    /// <summary>Progress of all downloads together, from 0 to 1. It never decreases.</summary>
    public float Share { get; private set; }

    /// <summary>Builds the view for the reference canvas. It does nothing before <see cref="Init"/>.</summary>
    public static SceneObject Build(out DownloadingSceneView view)
    {
        var line = Fonts.Body(38, Palette.Foam).Says().Shrinks(26);
        var offline = Fonts.Body(38, Palette.CoralHi).Says().Shrinks(26);
        view = new DownloadingSceneView
        {
            progressBar = new(), progressLabel = line, downloadingLabel = line, noInternetLabel = offline, initOnStart = false,
        };
        return view.In(Box.Fill(),
            view.progressBar.At(140, 1476, 800, 64), line.At(60, 1576, 960, 60), offline.At(60, 1576, 960, 60).Key("no_internet"));
    }

    public void Init()
    {
        OnInternet();
        (_downloader, _controller) = (AssetBundleDownloader.Instance!, DownloadingSceneController.Instance!);
        _totalOperations = _lastTotalOperations = Math.Max(1, _downloader.NumOperationsUpTo(_controller.currentBundle));
        (_lastProgress, _lastTime, _popupOpened, _currentOperation, Share) = (0, Time.Real, false, -1, 0);
        UpdateProgressBar(1, _totalOperations, 0);
    }

    public void OnInternet()
    {
        if (downloadingLabel is null || noInternetLabel is null) return;
        (noInternetLabel.Enabled, downloadingLabel.Enabled) = (false, true);
        _openedPopup.Live()?.ClosePopup();
        _openedPopup = null;
    }

    public void OnNoInternet()
    {
        if (downloadingLabel is null || noInternetLabel is null) return;
        (noInternetLabel.Enabled, downloadingLabel.Enabled) = (true, false);
        if (_popupOpened || Resolver.Find<IPopupManager>() is not { } popups) return;
        _popupOpened = true;
        // Not on the loading screen, which has no layer for popups: one would survive the scene and replace those of the next.
        if (popups.PopupParent is null)
            (Object.GetAbove<Canvas>()?.Object ?? Object).Add(_popupParent = new PopupParentRegistrator().In(Box.Fill()));
        popups.OpenPopup(noInternetPopup, popup =>
        {
            (_openedPopup = popup).ObjectiveInit(Loc.Get("network_error"));
            if (!noInternetLabel.Enabled) OnInternet();        // the download has continued meanwhile
        });
    }

    /// <summary>Shows the progress. The bar fills once per download, while the text counts the downloads.</summary>
    /// <param name="percent">Progress of the current download, from 0 to 1.</param>
    public void UpdateProgressBar(int currentOperation, int totalOperations, float percent)
    {
        if (currentOperation != _currentOperation)
            (_currentOperation, _startedAt, _finishingSince) = (currentOperation, Time.Real, Time.Real);
        if (percent <= 0.99f) _finishingSince = Time.Real;
        var fill = progressBar.CurrentValue = percent switch
        {
            < 0.01f => progressBarStartPercent * Creep(_startedAt, progressBarStartTime),
            > 0.99f => 1 - progressBarFinishPercent + progressBarFinishPercent * Creep(_finishingSince, progressBarFinishTime),
            _ => progressBarStartPercent + (1 - progressBarFinishPercent - progressBarStartPercent) * percent,
        };
        Share = Math.Max(Share, (currentOperation - 1 + percent) / totalOperations);

        var line = (currentOperation, totalOperations, Percent: (int)MathF.Round(fill * 100));
        if (line == _shown) return;
        _shown = line;
        progressLabel.Text = $"{Loc.Get("downloading")}... ({currentOperation}/{totalOperations}) {Numbers.Percent(line.Percent)}";

        static float Creep(double since, float seconds) => Math.Min(1, (float)(Time.Real - since) / seconds);
    }

    protected override void Start()
    {
        if (initOnStart) Init();
    }

    protected override void Destroyed()
    {
        if (_popupParent.Live() is { } parent) parent.Destroy();
        else if (!Game.IsQuitting) _openedPopup.Live()?.ClosePopup();
    }

    protected override void Update()
    {
        if (_downloader is null || _controller!.Completed) return;
        var (left, progress) = (_downloader.NumOperationsUpTo(_controller.currentBundle), _downloader.CurrentOperationProgress);
        if (StillFor > CHECK_SECONDS && (left < _lastTotalOperations || progress != _lastProgress))
        {
            OnInternet();
            (_lastTime, _lastTotalOperations, _lastProgress) = (Time.Real, left, progress);
        }
        else if (StillFor > HANG_TIME)
        {
            OnNoInternet();
            return;
        }
        if (_downloader.CurrentOperationTotal is > 0 and var total)
            UpdateProgressBar(Math.Clamp(_totalOperations - left + 1, 1, _totalOperations), _totalOperations, progress / total);
    }
}
