using System.Numerics;

namespace Spindrift.Framework;

/// <summary>
/// Flies a batch of objects to a destination, or away from it: <code>yield return new ToDestinationTween().Init(code,
/// "hud").SetFactoryMethod(MakeIcon).SetStartPosition(at).Run(true, false)</code> On arrival it notifies the destination and unfreezes the
/// counter of that name. Objects and destinations may be destroyed during the flight, and its coroutine may be stopped: the remaining
/// objects are then disposed of.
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

    /// <summary>Duration of one object's flight, including the delay set here.</summary>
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

    /// <summary>Sets the function that creates each object of the batch. If it returns the same object twice, that flies once.</summary>
    public ToDestinationTween SetFactoryMethod(Func<SceneObject?> factoryMethod) => Set(_factory = factoryMethod);

    public ToDestinationTween SetDisposeMethod(Action<SceneObject> disposeMethod) => Set(_dispose = disposeMethod);

    /// <summary>
    /// Sets the start in world coordinates, which are pixels on a canvas. Without it, objects start where they were created.
    /// </summary>
    public ToDestinationTween SetStartPosition(Vector3 startPosition) => Set(_start = startPosition);

    /// <summary>Sets the delay, replacing that of the preset.</summary>
    public ToDestinationTween SetDelay(float delay) => Set(_delay = delay);

    /// <param name="speed">The duration of the flight in seconds, despite the name.</param>
    public ToDestinationTween SetSpeed(float speed) => Set(_flyTime = speed);

    public ToDestinationTween SetReverse(bool reverse) => Set(_reverse = reverse);

    public ToDestinationTween UseXZSurface(bool useXZinsteadOfXY) => Set(_useXZ = useXZinsteadOfXY);

    public ToDestinationTween UseRotation(bool useRotation) => Set(_useRotation = useRotation);

    public ToDestinationTween UseZRotation(bool useZRotation) => Set(_useZRotation = useZRotation);

    /// <summary>Whether objects fly to where the destination was at the start, even if it moves.</summary>
    public ToDestinationTween SetDoNotTrack(bool doNotTrack) => Set(_doNotTrack = doNotTrack);

    /// <summary>Flies one batch. Ends at once without a preset or factory, or if a batch is already flying.</summary>
    /// <param name="skipSetActive">Whether to leave the objects' active state unchanged before and after the flight.</param>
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

    /// <summary>Cancels the batch, which ends at its next step.</summary>
    public void Cancel() => _isCancelled = IsBusy;

    /// <summary>When yielded directly, it flies one batch in game time.</summary>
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

    /// <summary>Moves all objects. Returns whether any is still flying.</summary>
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

    /// <summary>Lets each setter be a single line that returns this object.</summary>
    ToDestinationTween Set<T>(T _) => this;
}
