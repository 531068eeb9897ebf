namespace Spindrift.Ads;

/// <summary>Base of rules that decide one question about a location, such as whether its ad was shown too often.</summary>
public abstract class BaseAdsValidator : Component
{
    /// <summary>Whether the document's thresholds replace those set on the rule, where it has its own.</summary>
    public bool useParameters = true;

    AdsAvailabilityValidator.ValidationParameters? _parameters;
    AdValidationResult? _heard;
    NotScriptletTimer? _timer;

    /// <summary>Raised when the rule's answer may have changed.</summary>
    public event Action? StateChangedEvent;

    /// <summary>Order in which rules are asked, lowest first.</summary>
    public virtual int Priority => 0;

    public virtual string DebugNotValidReason => $"init: {_parameters != null}";

    protected AdsAvailabilityValidator.ValidationParameters parameters =>
        _parameters ?? throw new InvalidOperationException($"{GetType().Name} belongs to no location yet");

    public void Initialize(AdsAvailabilityValidator.ValidationParameters parameters)
    {
        _parameters = parameters;
        Initialize();
    }

    public abstract AdValidationResult Validate();

    /// <summary>Validates and remembers the answer. Only for the location's validator, which acts on it.</summary>
    internal AdValidationResult Ask() => (_heard = Validate()).Value;

    protected static AdValidationResult ValidIf(bool isValid) => isValid ? AdValidationResult.Valid : AdValidationResult.UnknownNotValid;

    /// <summary>Called once the document and the player's data are loaded. Subscribe to events here.</summary>
    protected virtual void Initialize() { }

    /// <summary>Removes the subscriptions made in <see cref="Initialize()"/>.</summary>
    protected virtual void Release() { }

    protected void InvokeStateChangedEvent() => Events.Tell(StateChangedEvent);

    /// <summary>Notifies the location if the answer differs from the last one that it was given.</summary>
    protected void Check()
    {
        if (Validate() != _heard) InvokeStateChangedEvent();
    }

    /// <summary>Has the location validate again after some seconds of game time. Replaces an earlier request.</summary>
    protected void AskAgainIn(double seconds)
    {
        if (_timer is null) (_timer = new()).TimeOutEvent += _ => OnTimeOut();
        _timer.BeginCount((float)Math.Min(Math.Ceiling(seconds), int.MaxValue / 2));
    }

    protected virtual void OnTimeOut() => InvokeStateChangedEvent();

    protected sealed override void Destroyed()
    {
        _timer?.EndCount();
        if (_parameters != null && !Game.Current.IsQuitting) Release();
    }
}
