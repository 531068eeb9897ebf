namespace Spindrift.Framework;

/// <summary>
/// A document shipped with the game and updated by the content server. Loading reads the copy on the device, then waits a while for the
/// server. An update that arrives after that replaces <see cref="Data"/> without an event.
/// </summary>
public sealed class FileServerJsonParameters : ServerJsonParameters, IHoldProvider
{
    /// <summary>Real seconds that a load waits for the server.</summary>
    public const float Patience = 5;

    readonly ServerJsonParametersConstructorSettings _settings;
    readonly HolderProviderDelayedEvent _delayed;
    readonly GameParametersLoader _loader;
    readonly GameParametersDownloader? _downloader;
    GameParametersCollection _data;
    bool _isLoaded;

    /// <summary>Number of the current load; results of earlier ones are dropped.</summary>
    int _load;

    public FileServerJsonParameters(ServerJsonParametersConstructorSettings settings)
    {
        var isOffline = CustomBuildSettings.Instance.offlineBuild;
        _settings = settings;
        _data = settings.factory.Create(settings.type, null);
        _delayed = new HolderProviderDelayedEvent(this, Patience);
        _delayed.Event += () => _isLoaded = true;
        // Without a server, no copy can be newer than the package.
        var isFromPackage = settings.forceFromBundle || isOffline;
        _loader = new GameParametersLoader(settings.filename, settings.overridesKey, settings.version, isFromPackage);
        if (settings.updateFromServer && !isOffline) _downloader = new GameParametersDownloader(settings.filename, settings.overridesKey);
    }

    public override event Action? ChangedEvent
    {
        add => _delayed.Event += value;
        remove => _delayed.Event -= value;
    }

    public override bool IsLoaded => _isLoaded;

    public override GameParametersCollection Data => _data;

    public override string OverridesKey => _settings.overridesKey;

    /// <summary>
    /// Whether an update from the server is in progress. False while a failed request waits to be repeated, which takes too long to wait
    /// for.
    /// </summary>
    public bool IsBusy { get => field && _downloader is { IsResting: false }; private set; }

    public override void LoadFocusGroupData(string focusGroupId)
    {
        var load = ++_load;
        _isLoaded = IsBusy = false;
        _delayed.Cancel();
        _downloader?.Cancel();
        Read(then: Refresh);

        void Read(Action then) => _loader.Load(
            document =>
            {
                if (load != _load) return;
                _data = _settings.factory.Create(_settings.type, document);
                then();
            },
            focusGroupId);

        void Refresh()
        {
            IsBusy = _downloader != null;
            _downloader?.StartDownloading(Downloaded, focusGroupId);
            _delayed.BeginInvoke();
        }

        void Downloaded(bool isReplaced)
        {
            if (isReplaced) Read(then: () => IsBusy = false);
            else IsBusy = false;
        }
    }
}

public sealed record ServerJsonParametersConstructorSettings(
    string type, string filename, int version, string overridesKey, bool updateFromServer, bool forceFromBundle,
    IGameParametersCollectionFactory factory);
