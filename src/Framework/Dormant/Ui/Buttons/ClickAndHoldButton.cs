namespace Spindrift.Dormant;

/// <summary>Distinguishes a click from a hold, and repeats the action while held.</summary>
public sealed class ClickAndHoldButton : Component, IPressHandler
{
    /// <summary>Game seconds until a press counts as held, between repetitions, and until the end of <see cref="timeStepCurve"/>.</summary>
    public float holdThreshold = 0.5f, holdTimeStep = 1, maxTimeForCurve = 1;

    /// <summary>
    /// Multiplies the time between repetitions, to speed them up. Its time 1 is <see cref="maxTimeForCurve"/> after the hold began.
    /// </summary>
    public Curve? timeStepCurve;

    public Action? onClick, onStartHold, onHold;

    bool _isDown, _isHeld;
    float _downFor, _sinceStep, _step;

    void IPressHandler.Press(Pointer finger) => (_isDown, _isHeld, _downFor, _step) = (true, false, 0, 0);

    void IPressHandler.Release(Pointer finger)
    {
        var isClick = _isDown && _downFor < holdThreshold;
        _isDown = false;
        if (isClick) Events.Tell(onClick);
    }

    protected override void Disable() => _isDown = false;

    protected override void Update()
    {
        if (!_isDown || (_downFor += Time.Delta) < holdThreshold) return;
        if (!_isHeld) Events.Tell(onStartHold);
        _isHeld = true;
        if ((_sinceStep += Time.Delta) < _step) return;
        _sinceStep = 0;
        _step = holdTimeStep * (timeStepCurve?.At((_downFor - holdThreshold) / maxTimeForCurve) ?? 1);
        Events.Tell(onHold);
    }
}
