using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// Flies a batch of objects to a destination, or away from it:
/// <code>yield return new ToDestinationTween().Init(code, "hud").SetFactoryMethod(MakeIcon).SetStartPosition(at).Run(true, false)</code>
/// When it tells the destination of the arrival, it also unfreezes the counter of that name. Objects and destinations may be
/// destroyed under it, and its routine may be stopped: what is left is disposed of, once.
/// </summary>
public sealed partial class ToDestinationTween : IHoldProvider, IEnumerator, IDisposable
{
    readonly FlyingRewardParametersPresetsContainer? _presets = D.I<FlyingRewardParametersPresetsContainer>();
    readonly FlyingRewardDestinationsContainer? _destinations = FlyingRewardDestinationsContainer.Current;
    readonly List<Flight> _flights = [];
    IEnumerator? _own;
    FlyingRewardParametersPreset? _preset;
    Func<SceneObject?>? _factory;
    Action<SceneObject>? _dispose;
    SceneObject? _target;
    FlyingRewardDestination? _destination;
    Vector3? _start;
    float? _delay, _flyTime;
    bool _isCancelled, _reverse, _doNotTrack, _useXZ, _useRotation, _useZRotation;

    public string Destination { get; private set; } = "";

    public bool IsBusy { get; private set; }

    /// <summary>Of one object, with the delay that was set.</summary>
    public float TweenTime => FlyTime + (_delay ?? 0);

    object? IEnumerator.Current => _own?.Current;

    float FlyTime => _flyTime ?? _preset?.flyTime ?? 0;

    bool IsReverse => _reverse || _preset!.reverse;

    public ToDestinationTween Init(FlyingRewardDescriptionComponent description) =>
        Init(description.destinationName, description.presetName);

    public ToDestinationTween Init(string destinationName, string presetName) =>
        Set((Destination, _preset) = (destinationName, _presets?.GetPreset(presetName)));

    public ToDestinationTween Init(SceneObject sceneNodeDestination, FlyingRewardParametersPreset? customPreset) =>
        Set((_target, _preset) = (sceneNodeDestination, customPreset));

    public ToDestinationTween Init(SceneObject sceneNodeDestination, string presetName) =>
        Init(sceneNodeDestination, _presets?.GetPreset(presetName));

    /// <summary>Asked for each object of the batch. One that it gives twice flies once.</summary>
    public ToDestinationTween SetFactoryMethod(Func<SceneObject?> factoryMethod) => Set(_factory = factoryMethod);

    public ToDestinationTween SetDisposeMethod(Action<SceneObject> disposeMethod) => Set(_dispose = disposeMethod);

    /// <summary>In the world of the objects, which is pixels under a canvas. Without it they start where they were made.</summary>
    public ToDestinationTween SetStartPosition(Vector3 startPosition) => Set(_start = startPosition);

    /// <summary>In place of the preset's.</summary>
    public ToDestinationTween SetDelay(float delay) => Set(_delay = delay);

    /// <param name="speed">Seconds of the flight.</param>
    public ToDestinationTween SetSpeed(float speed) => Set(_flyTime = speed);

    public ToDestinationTween SetReverse(bool reverse) => Set(_reverse = reverse);

    public ToDestinationTween UseXZSurface(bool useXZinsteadOfXY) => Set(_useXZ = useXZinsteadOfXY);

    public ToDestinationTween UseRotation(bool useRotation) => Set(_useRotation = useRotation);

    public ToDestinationTween UseZRotation(bool useZRotation) => Set(_useZRotation = useZRotation);

    /// <summary>Objects land where the destination was when they set out.</summary>
    public ToDestinationTween SetDoNotTrack(bool doNotTrack) => Set(_doNotTrack = doNotTrack);

    /// <summary>One batch. It ends at once without a preset or a factory, and while another is under way.</summary>
    /// <param name="skipSetActive">Objects are not switched off before and after their flight.</param>
    public IEnumerator Run(bool unscaled, bool skipSetActive)
    {
        if (IsBusy || _preset is null || _factory is null) yield break;
        IsBusy = true;
        try
        {
            _destination = _destinations?.GetDestination(Destination);
            for (var left = _delay ?? _preset.delay; left > 0; left -= Delta())
            {
                yield return null;
                if (_isCancelled) yield break;
            }
            if (!Launch(_preset, _factory, skipSetActive)) yield break;
            for (var seconds = 0f; !_isCancelled && Step(seconds); seconds = Delta()) yield return null;
            if (!IsReverse && _preset.notify == FlyingRewardNotificationType.AfterAllObjects) TellArrival();
        }
        finally
        {
            Cleanup();
        }

        float Delta() => unscaled ? Time.UnscaledDelta : Time.Delta;
    }

    /// <summary>The batch ends at its next step.</summary>
    public void Cancel() => _isCancelled = IsBusy;

    /// <summary>Yielded by itself it flies once, in the game's time.</summary>
    bool IEnumerator.MoveNext() => (_own ??= Run(unscaled: false, skipSetActive: false)).MoveNext();

    void IDisposable.Dispose() => (_own as IDisposable)?.Dispose();

    void IEnumerator.Reset()
    {
        (_own as IDisposable)?.Dispose();
        (_own, _target, _start, _delay, _flyTime) = (null, null, null, null, null);
        _reverse = _doNotTrack = _useXZ = _useRotation = _useZRotation = false;
    }

    bool Launch(FlyingRewardParametersPreset preset, Func<SceneObject?> factory, bool skipSetActive)
    {
        var count = preset.amountObjects;
        for (var i = 0; i < count; i++)
        {
            if (factory().Live() is not { } o || _flights.Exists(flight => flight.Object == o)) continue;
            var delay = preset.delaysCurve.At((float)i / count) * preset.delayBetweenObjects * count;
            _flights.Add(new Flight(this, preset, o, delay, switchesObject: !skipSetActive));
            if (!skipSetActive) o.ActiveSelf = false;
            if (_start is { } start) o.WorldPosition = start;
        }
        if (_flights.Count == 0) return false;
        var from = _start ?? _flights[^1].Object.WorldPosition;
        foreach (var flight in _flights) (flight.From, flight.Bursts) = (from, _flights.Count > 1);
        _destination.Live()?.Show(this);
        if (IsReverse && preset.notify != FlyingRewardNotificationType.DoNotNotify) _destination.Live()?.Notify();
        return true;
    }

    /// <summary>Whether any is still to land.</summary>
    bool Step(float seconds)
    {
        var flies = false;
        for (var i = 0; i < _flights.Count && !_isCancelled; i++) flies |= _flights[i].Step(seconds);
        return flies;
    }

    void Landed(Flight flight)
    {
        if (IsReverse || _preset!.notify == FlyingRewardNotificationType.DoNotNotify) return;
        if (Life.Alive(flight.Object)) _destination.Live()?.Receive(Destination);
        if (flight == _flights[0] && _preset.notify == FlyingRewardNotificationType.AfterFirstObject) TellArrival();
    }

    void TellArrival()
    {
        _destination.Live()?.Notify();
        D.I<IUIFreezeResourceController>()?.Unfreeze(Destination);
    }

    void Cleanup()
    {
        for (var i = 0; i < _flights.Count; i++)
            if (Life.Alive(_flights[i].Object)) Events.Tell(_dispose, _flights[i].Object);
        _flights.Clear();
        _isCancelled = IsBusy = false;
    }

    /// <summary>Lets a setting be one line that chains.</summary>
    ToDestinationTween Set<T>(T _) => this;
}
