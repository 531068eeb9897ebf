namespace Spindrift.Ads;

/// <summary>
/// Keeps one ad for each location. It exists from <see cref="Feature.Init"/> on, and makes the ads during <see cref="Feature.Load"/>. A
/// feature adds its own in <see cref="Feature.Install"/>: a location or a further check through <see cref="ValidatorOf"/>, a special ad
/// through <see cref="Add"/>.
/// </summary>
public class AdLocationProvider : Component, IAdProvider
{
    public const string DefaultLocationName = "default";

    readonly OrderedDictionary<string, AdsAvailabilityValidator> _validators = [];
    readonly List<AbstractAdLocationProviderRule> _rules = [];
    readonly Dictionary<string, AdSettings> _data = [];
    int _currentSessionId;
    bool _hasBegun;

    public IEnumerable<AdsAvailabilityValidator> Validators => _validators.Values;

    /// <summary>The rules for special ads. If two are for the same location, the later one is used.</summary>
    public IReadOnlyList<AbstractAdLocationProviderRule> Rules => _rules;

    IValueObservable<AdValidationResult>[] Common => field ??= [.. GetCommonValidators()];

    /// <summary>
    /// Returns the validator of a location. A new name creates one with the usual checks; it needs an entry under "validation" in the
    /// document.
    /// </summary>
    public AdsAvailabilityValidator ValidatorOf(string location)
    {
        if (_validators.TryGetValue(location, out var known)) return known;
        RefuseLate(location);
        var validator = _validators[location] = new() { location = location, validators = AdLocations.UsualRules(location) };
        Object.Add(new SceneObject(location) { validator });
        return validator;
    }

    public void Add(AbstractAdLocationProviderRule rule)
    {
        RefuseLate(rule.GetType().Name);
        _rules.Add(rule);
        if (rule.Object is null) Object.Add(rule);
    }

    public IAd GetAd(string? location) => (_data.GetValueOrDefault(location ?? "") ?? Default()).Ad;

    public void RegisterWatchCompleteAction(string? location, IWatchCompleteAction action) =>
        (string.IsNullOrEmpty(location) ? Default() : _data.GetValueOrDefault(location))?.AddAction(action);

    /// <summary>Makes the ads. The plain ones come first, so that a location keeps its ad when a rule fails.</summary>
    internal IEnumerator Load()
    {
        (_hasBegun, _currentSessionId) = (true, AdAudience.Session);
        foreach (var (location, validator) in _validators)
        {
            yield return validator.Init();
            if (!_data.ContainsKey(location)) File(PlainAd(validator));
        }
        yield return this.WaitAll(_rules, static rule => rule.Init());
        foreach (var rule in _rules) File(rule.GetAd(Resolver.Need<AdvertisementManager>(), WatchResult, Common));
    }

    /// <summary>Checks that apply to every location, after its own.</summary>
    protected virtual IEnumerable<IValueObservable<AdValidationResult>> GetCommonValidators() => [];

    protected override void Wake() => ValidatorOf(DefaultLocationName);

    void RefuseLate(string what)
    {
        if (_hasBegun) throw new InvalidOperationException($"{what} comes too late: the ads of the locations are made");
    }

    AdSettings Default() => _data.GetValueOrDefault(DefaultLocationName) ?? File(PlainAd(_validators[DefaultLocationName]));

    SimpleAd PlainAd(IAdValidator validator) =>
        new(Resolver.Need<AdvertisementManager>(), new CompositeAdValidator(validator, Common), WatchResult);

    AdSettings File(IAd ad) => _data[ad.Location] = new AdSettings(ad);

    void WatchResult(AdShowResult result, bool needAdModel)
    {
        if (!result.IsFinished) return;
        if (needAdModel)
        {
            AdAudience.Profile.AddAdvertisementVisit(AdAudience.NewRecord(result.location, _currentSessionId));
            AdAudience.Profile.SaveUserProfile();
        }
        _data.GetValueOrDefault(result.location)?.Do(this);
    }

    sealed class AdSettings(IAd ad)
    {
        readonly List<IWatchCompleteAction> _watchCompleteActions = [];

        public IAd Ad => ad;

        public void AddAction(IWatchCompleteAction action)
        {
            _watchCompleteActions.Add(action);
            action.DestroyEvent += OnActionDestroy;
        }

        /// <summary>Runs the actions that are registered now, side by side.</summary>
        public void Do(Component owner)
        {
            foreach (var action in _watchCompleteActions.ToArray()) owner.Run(action.Do());
        }

        void OnActionDestroy(IWatchCompleteAction action)
        {
            action.DestroyEvent -= OnActionDestroy;
            _watchCompleteActions.Remove(action);
        }
    }
}
