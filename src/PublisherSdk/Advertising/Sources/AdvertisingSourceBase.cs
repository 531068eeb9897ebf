namespace Spindrift.PublisherSdk;

/// <summary>
/// Base of a source for one type of ad from one mediator: it loads ads when that is allowed, shows them and reports every step.
/// </summary>
public abstract class AdvertisingSourceBase(AbstractAdvertisingMediator mediator, AdType type, string name)
{
    Routine? _loading;

    public event Action<AdStep, IMediationAdActionParams>? Stepped;

    public event Action? PriorityChanged;

    public AdType AdType => type;

    /// <summary>The name that appears in the log.</summary>
    public string Name => name;

    public AdvertisingPriority Priority
    {
        get;
        protected set
        {
            if (field == value) return;
            field = value;
            Events.Tell(PriorityChanged);
        }
    } = AdvertisingPriority.DefaultPriority;

    public abstract bool IsAdAvailable { get; }

    /// <summary>The placement of the last show.</summary>
    protected string CachedPlacement { get; set; } = "";

    static AdvertisingSettings Loading => Orbisk.Settings.AdvertisingSettings;

    bool IsAdCanBeLoaded => Loading.IsAdAutoLoadingEnabled || (Loading.ActiveLoadingAdModules & type) != 0;

    public abstract void Show(string placement);

    /// <summary>Hides the ad; only banners can be hidden.</summary>
    public virtual void Hide() { }

    /// <summary>Discards the loaded ad and loads another.</summary>
    public virtual void DestroyLoadedAd() { }

    public virtual void AdNeeded(string placement)
    {
        var ad = NewRecord(IsAdAvailable ? AdActionResultType.Unknown : AdActionResultType.NotAvailable);
        ad.Placement = placement;
        Tell(AdStep.Needed, ad);
    }

    public void LoadAd()
    {
        var isRequested = _loading is { IsDone: false };
        Orbisk.Logger.LogInfo(() => isRequested ? $"{name} LoadAd already was requested" : $"{name} LoadAd requested");
        if (!isRequested) _loading = Orbisk.Runner.Run(Load());
    }

    /// <summary>Asks the network for an ad. Ends when the request is made, not when the ad has loaded.</summary>
    protected abstract IEnumerator StartLoadingAd();

    protected virtual MediationAdActionParams NewRecord(AdActionResultType result = AdActionResultType.Unknown) =>
        new(mediator.MediationName, type, result) { Placement = CachedPlacement };

    protected void Tell(AdStep step, IMediationAdActionParams ad) => Events.Tell(Stepped, step, ad);

    IEnumerator Load()
    {
        while (!IsAdCanBeLoaded) yield return null;
        Orbisk.Logger.LogInfo(() => $"{name} LoadAd {type} loading available => mediation request");
        yield return StartLoadingAd();
    }
}

/// <summary>The priority of an ad source. The lowest value is preferred.</summary>
public enum AdvertisingPriority
{
    TopPriority,
    MediationRegular,
    MediationLower,
    CrossPromoFirstShow,
    DefaultPriority,
    CrossPromoRegular,
    MediationMalfunction,
    MediationMalfunctionLower,
    LowestPriority,
}
