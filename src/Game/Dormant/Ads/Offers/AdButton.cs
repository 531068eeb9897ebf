using Spindrift.AdOffers;
using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>
/// Makes the <see cref="AwaitableButtonLocker"/> on its object show the ad of a location, for buttons with a design of their own. For the
/// usual design use <see cref="RewardedButton"/>. It does nothing before <see cref="Init"/>.
/// </summary>
public sealed class AdButton : Component, ILocalAdProvider
{
    /// <summary>Objects shown while the ad is available and the button is visible.</summary>
    public OnOffObjects available = new();

    public List<AdvertisementWatchCompleteAction?> actions = [];
    public bool addVisitModel = true;

    readonly InitStatus _inited = new(false);
    AwaitableButtonLocker? _button;
    bool _visibility = true, _interactable = true;

    /// <summary>Raised after each watch with "finished" or "failed".</summary>
    public event Action<AdButton, AdsResult>? WatchEvent;

    public IAd? Ad { get; private set; }

    public bool IsAvailable => Ad is { IsAvailable: true };

    public string? Location => Ad?.Location;

    public IValueObservable<bool> Inited => _inited;

    public bool Initialized => _inited.Value;

    /// <summary>Sets the location. It can be called again with another one.</summary>
    public void Init(string location)
    {
        _button ??= Object.Get<AwaitableButtonLocker>()!.Init(Watching);
        Ad?.AvailabilityChangedEvent -= Apply;
        Ad = Resolver.Need<IAdProvider>().GetAd(location);
        Ad.ReValidate();
        Ad.AvailabilityChangedEvent += Apply;
        Apply();
        _inited.Value = true;
    }

    public bool GetReady() => Ad?.GetReady() ?? false;

    public void SetVisibility(bool visibility)
    {
        _visibility = visibility;
        Apply();
    }

    public void SetInteractable(bool interactable)
    {
        _interactable = interactable;
        Apply();
    }

    public void Watch() => _button?.Click();

    protected override void Destroyed() => Ad?.AvailabilityChangedEvent -= Apply;

    void Apply()
    {
        _button?.SetActiveStatus(_interactable && IsAvailable);
        if (_button is { IsBusy: true }) _button.uiElement?.Interactable = false;       // stays locked until the watch is over
        available.SetStatus(_visibility && IsAvailable);
    }

    IEnumerator Watching()
    {
        if (!GetReady()) yield break;
        actions.TellBefore();
        var watch = Ad!.Watch(addVisitModel, Object);
        yield return watch;
        var isWatched = watch.Result is { IsFinished: true };
        actions.TellAfter(isWatched);
        Events.Tell(WatchEvent, this, isWatched ? AdsResult.Finished : AdsResult.Failed);
    }
}

public sealed record LocationAdButtonPair(string location, AdButton button);
