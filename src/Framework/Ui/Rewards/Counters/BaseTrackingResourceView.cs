/*
 * Connects a counter to its resource's observer. Wake looks up the observer, shows the current
 * value and subscribes; derived classes do the drawing through the abstract methods. While
 * enabled, Update watches for the end of the countdown, and Destroyed unsubscribes.
 */
namespace Spindrift.Framework;

/// <summary>
/// Base of counters for a resource known to the freezer; for any other resource the counter removes itself. It is enabled only during a
/// countdown, but always listens to changes.
/// </summary>
public abstract class BaseTrackingResourceView : Component
{
    public string resourceName = "";

    ResourceObserver? _observer;

    /// <summary>
    /// Valid only once Wake has found an observer; before that it is null despite its type.
    /// </summary>
    protected ResourceObserver resourceObserver => _observer!;

    protected abstract bool IsTimerActive { get; }

    protected virtual void AdditionalInitialize() { }

    protected abstract void OnResourceValueChanged(long oldValue);

    protected abstract void OnResourceFreezeStatusChanged();

    protected abstract void SetIsTimerActive(bool isTimerActive);

    protected abstract void SetTimerLabel(string value);

    protected override void Wake()
    {
        _observer = D.I<IUIFreezeResourceController>()?.GetRepresentation(resourceName);
        if (_observer is null)
        {
            Enabled = false;
            Destroy();
            return;
        }
        // Must come before the first value change, because derived classes set up here what
        // IsTimerActive reads.
        AdditionalInitialize();
        // Old and new value are equal here, so the first display has nothing to count.
        OnResourceValueChanged(_observer.Value);
        _observer.OnValueChanged += OnResourceValueChanged;
        _observer.OnFreezeStatusChanged += OnResourceFreezeStatusChanged;
        this.Follow(ShowTime).Language().Value(() => TimeLeft.TwoUnits(_observer.TimerValue));
    }

    protected override void Enable() => SetIsTimerActive(Enabled = _observer != null && IsTimerActive);

    protected override void Update()
    {
        // When the countdown ends, this disables the component and redraws once with an unchanged
        // value.
        if (!(Enabled = IsTimerActive)) OnResourceValueChanged(resourceObserver.Value);
    }

    protected override void Destroyed()
    {
        // The observer is null if the resource was unknown.
        _observer?.OnValueChanged -= OnResourceValueChanged;
        _observer?.OnFreezeStatusChanged -= OnResourceFreezeStatusChanged;
    }

    protected void ShowTime()
    {
        if (!IsTimerActive) return;
        var time = TimeLeft.TwoUnits(resourceObserver.TimerValue);
        SetTimerLabel($"{time.First}{Countdown.Mark(time.Unit)} {time.Second}{Countdown.Mark(time.SecondUnit)}");
    }
}
