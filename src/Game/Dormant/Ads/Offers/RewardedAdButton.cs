using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>
/// Makes the button on its object show a rewarded ad while a validator allows it. It uses the ad manager directly, so tickets and VIP have
/// no effect.
/// </summary>
public class RewardedAdButton : Component
{
    /// <summary>Whether the button stays disabled after a watched ad until it is enabled again.</summary>
    public bool isNeedDisableButton = true;

    public OnOffObjects adsAvailableObjects = new();
    public List<AdvertisementWatchCompleteAction?> actions = [];

    /// <summary>
    /// Whether a visit is counted each time the location becomes available. A limit of one visit then removes the offer at once.
    /// </summary>
    public bool isNedAddVisitModel = true;

    /// <summary>Whether to use the validator of a provider on its object or above.</summary>
    public bool lookForCustomProviderInParent;

    /// <summary>The validator; null for the one on its object.</summary>
    public AdsAvailabilityValidator? validator;

    Button? _button;
    IValueObservable<AdsAvailabilityValidator?>? _customValidatorProvider;
    bool _isAvailable, _isDisabledDueToShow, _isShowInProgress;

    public event Action? AvailabilityChangedEvent;

    /// <summary>Raised with whether the reward was earned.</summary>
    public event Action<bool>? WatchEvent;

    public bool CanBeClicked => validator is { Status: AdValidationResult.Valid };

    public void Init() => Run(Initialize());

    public void ReValidate()
    {
        if (_button is null) Init();
        else validator?.ReValidate();
    }

    /// <summary>Sets up the button. Further calls do nothing.</summary>
    internal IEnumerator Initialize()
    {
        if (_button != null) yield break;
        (_button = Object.Get<Button>()!).Clicked += OnClick;
        if (lookForCustomProviderInParent) _customValidatorProvider = Object.GetAbove<IValueObservable<AdsAvailabilityValidator?>>();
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
        UpdateView();       // a validator that was already set up raises no event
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
