namespace Spindrift.Ads;

/// <summary>Base of ads that follow the status of a validator and are shown through the manager.</summary>
public abstract class BaseAd : IAd
{
    protected BaseAd(AdvertisementManager manager, IAdValidator validator, Action<AdShowResult, bool>? watchCallback)
    {
        (this.manager, this.validator, this.watchCallback) = (manager, validator, watchCallback);
        cachedState = validator.Status == AdValidationResult.Valid;
        validator.StatusChangedEvent += _ => CheckState();
    }

    public event Action? AvailabilityChangedEvent;

    public string Location => validator.Location;

    public virtual bool IsAvailable => cachedState;

    public virtual bool AllowConfirmationPopup => true;

    public virtual NotAvailableStrategy NotAvailableStrategy => NotAvailableStrategy.TurnOff;

    protected AdvertisementManager manager { get; }

    protected IAdValidator validator { get; }

    /// <summary>Called after a watch, with its result and whether it counts as a visit.</summary>
    protected Action<AdShowResult, bool>? watchCallback { get; }

    /// <summary>Whether the validator's last status was valid.</summary>
    protected bool cachedState { get; private set; }

    /// <summary>Whether <see cref="CheckProvider"/> found a loaded ad. A watch resets it.</summary>
    protected bool isProviderReady { get; private set; }

    public virtual bool GetReady() => CheckProvider();

    public void ReValidate()
    {
        validator.ReValidate();
        CheckState();
    }

    public abstract CoroutineTask<AdShowResult> Watch(bool addVisitModel, SceneObject? initiator);

    public virtual string DebugLogValidation() => validator.DebugLogValidation();

    /// <summary>Whether the location is valid and an ad is loaded for it.</summary>
    protected bool CheckProvider()
    {
        isProviderReady = cachedState && manager.IsRewardedLoaded(Location);
        // The loaded ad has gone without an event. Validating again records that, so that listeners are told when the next one comes.
        if (cachedState && !isProviderReady) ReValidate();
        return isProviderReady;
    }

    /// <summary>Shows the ad. The routine ends with its result.</summary>
    protected IEnumerator WatchAndGoodBye(bool addVisitModel)
    {
        isProviderReady = false;
        var show = manager.ShowRewarded(Location);
        yield return show;
        var result = show.Result ?? AdShowResult.Failure(Location, show.Exception?.Message ?? AdShowResult.ERROR_DESCRIPTION_UNKNOWN);
        if (result.IsFinished)
        {
            Events.Tell(watchCallback, result, addVisitModel);
            ReValidate();
        }
        yield return CoroutineTask<AdShowResult>.FromResult(result);
    }

    void CheckState()
    {
        if (validator.Status == AdValidationResult.Valid == cachedState) return;
        cachedState = !cachedState;
        Events.Tell(AvailabilityChangedEvent);
    }
}
