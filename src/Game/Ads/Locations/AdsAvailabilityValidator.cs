namespace Spindrift.Ads;

/// <summary>Decides whether a location may offer an ad. It asks its rules by priority; the first refusal becomes its status.</summary>
public partial class AdsAvailabilityValidator : Component, IAdValidator
{
    public const string AD_COLLECTION = ServerParameterTypes.Ads, VALIDATION_KEY = "validation";

    public string location = "";

    /// <summary>The rules to begin with; add later ones by <see cref="Add"/>. A rule without an object is put on this one.</summary>
    public List<BaseAdsValidator?> validators = [];

    readonly ValidationParameters _parameters = new();
    ServerJsonParameters? _gameParameters;
    bool _hasStatus, _isInitialized;

    public event Action<bool>? StatusChangedEvent;

    /// <summary>Raised after each use of the location, with whether the ad was watched.</summary>
    public event Action<bool>? UsageEvent;

    public virtual string Location => location;

    public AdValidationResult Status { get; private set; } = AdValidationResult.UnknownNotValid;

    /// <summary>The rule that refuses the ad; null while the location is valid.</summary>
    public BaseAdsValidator? FailingRule { get; private set; }

    /// <summary>Sets up the rules. Call it once the player's data is loaded; further calls do nothing.</summary>
    public IEnumerator Init()
    {
        if (_gameParameters != null) yield break;
        _parameters.location = Location;
        _gameParameters = AdAudience.Document;
        _gameParameters.ChangedEvent += OnParametersChanged;
        SetupParameters();
        var rules = validators;
        validators = [];
        foreach (var rule in rules)
            if (rule is { IsDestroyed: false }) Add(rule);
        _isInitialized = true;
        Validate();
    }

    public void Add(BaseAdsValidator rule)
    {
        validators.Insert(validators.FindLastIndex(other => other?.Priority <= rule.Priority) + 1, rule);
        if (_gameParameters is null) return;
        if (rule.Object is null) Object?.Add(rule);
        rule.Initialize(_parameters);
        rule.StateChangedEvent += Validate;
        Validate();
    }

    public void Validate()
    {
        if (!_isInitialized) return;
        var status = AdValidationResult.Valid;
        FailingRule = null;
        for (var i = 0; i < validators.Count && FailingRule is null; i++)
        {
            if (validators[i] is { IsDestroyed: false } rule && (status = rule.Ask()) != AdValidationResult.Valid) FailingRule = rule;
        }
        if (_hasStatus && status == Status) return;
        (Status, _hasStatus) = (status, true);
        var failing = FailingRule;      // a listener may validate again
        Events.Tell(StatusChangedEvent, failing is null);
        if (failing != null) SendReason(failing);
    }

    public void ReValidate() => Validate();

    public void MarkAsUsed(bool success) => Events.Tell(UsageEvent, success);

    /// <summary>Asks every rule, logs the answers and returns them as text.</summary>
    public string DebugLogValidation()
    {
        var report = "AdsAvailabilityValidator::DebugLogValidation\n"
            + (_isInitialized ? $"Parameters {_parameters.ToDebugString()}\n{string.Concat(validators.Select(Line))}" : "Not initialized");
        DebugConsole.Log(report);
        return report;

        static string Line(BaseAdsValidator? rule, int index)
        {
            if (rule is not { IsDestroyed: false }) return "";
            var (name, answer) = ($"#{index} {rule.GetType().Name}", rule.Validate());
            if (answer == AdValidationResult.Valid) return $"{name}: True \n";
            return $"{name}: False ({answer}) \n" + (rule.DebugNotValidReason is { Length: > 0 } reason ? reason + "\n" : "");
        }
    }

    protected override void Destroyed()
    {
        _gameParameters?.ChangedEvent -= OnParametersChanged;
        foreach (var rule in validators) rule?.StateChangedEvent -= Validate;
    }

    void OnParametersChanged()
    {
        SetupParameters();
        Validate();
    }

    void SetupParameters()
    {
        var entries = _gameParameters!.Data[VALIDATION_KEY];
        if (Location != _gameParameters.OverridesKey && entries.HasKey(Location)) _parameters.Read(entries[Location]);
    }

    void SendReason(BaseAdsValidator failing)
    {
        var args = new GameEventsArgs(this);
        args.SetArg(Analytics.Args.Location, _parameters.location);
        args.SetArg(Analytics.Args.Reason, "Ads." + failing.GetType().Name);
        args.SetArg(Analytics.Args.Data, failing.DebugNotValidReason);
        Resolver.Find<IGameEventObserverble>()?.Notify(Analytics.Name, args, doNotNotifyMyself: true);
    }

    /// <summary>Names in the game event that reports why a location has no ad.</summary>
    public static class Analytics
    {
        public const string Name = "noAdReason";

        public static class Args
        {
            public const string Reason = "reason", Data = "data", Location = "location";
        }
    }
}
