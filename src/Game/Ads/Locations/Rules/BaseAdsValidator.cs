namespace Spindrift.Ads;

/// <summary>One question about a location, such as whether its ad was shown too often.</summary>
public abstract class BaseAdsValidator : Component
{
    /// <summary>Where a rule has thresholds of its own as well: whether those of the document count instead.</summary>
    public bool useParameters = true;

    AdsAvailabilityValidator.ValidationParameters? _parameters;
    AdValidationResult? _heard;
    NotScriptletTimer? _timer;

    /// <summary>The answer may have changed without anybody asking.</summary>
    public event Action? StateChangedEvent;

    /// <summary>The lowest is asked first.</summary>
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

    /// <summary>For the location's validator, which acts on the answer.</summary>
    internal AdValidationResult Ask() => (_heard = Validate()).Value;

    protected static AdValidationResult ValidIf(bool isValid) => isValid ? AdValidationResult.Valid : AdValidationResult.UnknownNotValid;

    /// <summary>The moment to subscribe. The document and the player's data are there.</summary>
    protected virtual void Initialize() { }

    /// <summary>Undoes what <see cref="Initialize()"/> has subscribed to.</summary>
    protected virtual void Release() { }

    protected void InvokeStateChangedEvent() => Events.Tell(StateChangedEvent);

    /// <summary>Tells the location when the answer is another than it has last heard.</summary>
    protected void Check()
    {
        if (Validate() != _heard) InvokeStateChangedEvent();
    }

    /// <summary>Has the location ask again after so many seconds of the game's clock. It replaces an earlier wish.</summary>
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
