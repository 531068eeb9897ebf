using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>
/// Lets the button on its object show a rewarded ad while a validator allows it. It asks the manager itself, so neither tickets nor
/// privileges count here.
/// </summary>
public class RewardedAdButton : Component
{
    /// <summary>After an ad was watched it stays off until it is switched on anew.</summary>
    public bool isNeedDisableButton = true;

    public OnOffObjects adsAvailableObjects = new();
    public List<AdvertisementWatchCompleteAction?> actions = [];

    /// <summary>Each time that the location becomes available counts as a visit: a limit of one takes the offer away at once.</summary>
    public bool isNedAddVisitModel = true;

    /// <summary>The validator comes from a provider on its object or above.</summary>
    public bool lookForCustomProviderInParent;

    /// <summary>Without one, that on its object.</summary>
    public AdsAvailabilityValidator? validator;

    Button? _button;
    IValueObservable<AdsAvailabilityValidator?>? _customValidatorProvider;
    bool _isAvailable, _isDisabledDueToShow, _isShowInProgress;

    public event Action? AvailabilityChangedEvent;

    /// <summary>With whether the ad was watched to its reward.</summary>
    public event Action<bool>? WatchEvent;

    public bool CanBeClicked => validator is { Status: AdValidationResult.Valid };

    public void Init() => Run(Initialize());

    public void ReValidate()
    {
        if (_button is null) Init();
        else validator?.ReValidate();
    }

    /// <summary>Only the first time counts.</summary>
    internal IEnumerator Initialize()
    {
        if (_button != null) yield break;
        (_button = Object.Get<Button>()!).Clicked += OnClick;
        for (var o = Object; lookForCustomProviderInParent && _customValidatorProvider is null && o != null; o = o.Parent)
            _customValidatorProvider = o.Get<IValueObservable<AdsAvailabilityValidator?>>();
        _customValidatorProvider?.OnValueChanged += OnProviderChanged;
        yield return SetValidator(_customValidatorProvider is { } provider ? provider.Value : validator);
    }

    protected override void Enable()
    {
        _isDisabledDueToShow = _isShowInProgress = false;
        UpdateView();
    }

    protected override void Destroyed()
    {
        validator?.StatusChangedEvent -= OnStatus;
        _customValidatorProvider?.OnValueChanged -= OnProviderChanged;
    }

    void OnProviderChanged(AdsAvailabilityValidator? _) =>
        CoroutineRunner.ImmortalInstance?.Run(SetValidator(_customValidatorProvider!.Value));

    IEnumerator SetValidator(AdsAvailabilityValidator? next)
    {
        validator?.StatusChangedEvent -= OnStatus;
        validator = next ?? Object.Get<AdsAvailabilityValidator>();
        validator?.StatusChangedEvent += OnStatus;
        yield return validator?.Init();
        UpdateView();       // one that was set up before has nothing new to tell
    }

    void OnStatus(bool isAvailable)
    {
        if (_isDisabledDueToShow) return;
        if (isAvailable && isNedAddVisitModel)
        {
            AdAudience.Profile.AddAdvertisementVisit(AdAudience.NewRecord(validator!.Location, AdAudience.Session));
            AdAudience.Profile.SaveUserProfile();
        }
        UpdateView();
    }

    void UpdateView()
    {
        if (_button is null || IsDestroyed) return;
        validator?.ReValidate();
        var isAvailable = CanBeClicked && !_isDisabledDueToShow;
        adsAvailableObjects.SetStatus(_button.Interactable = isAvailable);
        if (isAvailable == _isAvailable) return;
        _isAvailable = isAvailable;
        Events.Tell(AvailabilityChangedEvent);
    }

    void OnClick()
    {
        if (_isShowInProgress || validator is null) return;
        _isShowInProgress = true;
        actions.TellBefore();
        Resolver.Need<AdvertisementManager>().ShowRewarded(validator.Location, OnShown);
    }

    void OnShown(bool success)
    {
        _isDisabledDueToShow = success && isNeedDisableButton;
        UpdateView();
        validator?.MarkAsUsed(success);
        actions.TellAfter(success);
        Events.Tell(WatchEvent, success);
        _isShowInProgress = false;
    }
}
