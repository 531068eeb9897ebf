/*
 * Adds the refills a resource has earned and counts down to the next one. BeginCount subscribes to
 * value changes, timeouts and app pauses, which all lead to TryApplyRegeneration; that method
 * either applies the refills due or starts the countdown. A check that comes during Pause or
 * during the timer's own modification is only noted in _isCheckDue and made up for afterwards.
 * EndCount undoes the subscriptions, so the two calls belong in pairs.
 */
using ValueChangeType = Spindrift.Framework.GEUDFieldNumeric.ValueChangeType;

namespace Spindrift.Framework;

/// <summary>
/// Refills a resource. Its countdown only decides when to check: the amount follows from stored times, so the time while the game was
/// closed counts too.
/// </summary>
public sealed class ResourceTimer(
    AbstractGEUserDataManager udManager, ResourceUserData resourceUd, ITimer timer, AppStateListener? appStateListener)
{
    public const string RestoredEventName = "ResorceRestored";

    bool _isCheckDue, _isApplying;

    /// <summary>Raised before and after a refill, with its amount.</summary>
    public event Action<long>? BeforeRegenerationEvent, AfterRegenerationEvent;

    /// <summary>Raised when the countdown has started or stopped.</summary>
    public event Action? OnTimerStateChanged;

    public ResourceUserData ResourceUserData => resourceUd;

    public bool IsPaused { get; private set; }

    public bool IsActive => timer.IsActive;

    public TimeSpan TimeToRestore => TimeSpan.FromSeconds(timer.TimeToStop);

    public void BeginCount()
    {
        resourceUd.ValueChangedEvent += OnValueChanged;
        timer.TimeOutEvent += OnTimeOutEvent;
        appStateListener?.onApplicationPauseEvent += OnApplicationPause;
        // The handlers must be attached before this check: a refill made here is followed by a
        // countdown only because OnValueChanged hears its change.
        TryApplyRegeneration();
    }

    public void EndCount()
    {
        resourceUd.ValueChangedEvent -= OnValueChanged;
        timer.TimeOutEvent -= OnTimeOutEvent;
        appStateListener?.onApplicationPauseEvent -= OnApplicationPause;
        // Without this, a later Resume could start the countdown of an ended timer again.
        _isCheckDue = false;
        StopCountdown();
    }

    /// <summary>
    /// Leaves the countdown running; a timeout in the meantime only marks a check as due.
    /// </summary>
    public void Pause() => IsPaused = true;

    public void Resume()
    {
        IsPaused = false;
        if (_isCheckDue) TryApplyRegeneration();
    }

    void OnValueChanged(long previous, ValueChangeType type) => TryApplyRegeneration();

    void OnTimeOutEvent(ITimer ended)
    {
        DebugConsole.Log("ResourceTimer.OnTimeOutEvent " + resourceUd.Model.Name);
        TryApplyRegeneration();
    }

    void OnApplicationPause(bool isPaused)
    {
        if (isPaused) StopCountdown();
        else TryApplyRegeneration();
    }

    void StopCountdown()
    {
        if (!timer.IsActive) return;
        timer.EndCount();
        Events.Tell(OnTimerStateChanged);
    }

    void TryApplyRegeneration()
    {
        // Applying a refill raises ValueChangedEvent, which leads back here; _isApplying keeps
        // that from refilling again in the middle of the change.
        _isCheckDue = IsPaused || _isApplying;
        if (_isCheckDue || !resourceUd.IsRegenerationRequired || resourceUd.RestorePeriod <= 0) return;
        var now = TimeUtils.GetUnixTimeStamp();
        // If the clock was set forward and back again, refilling would stop until the later time is reached again.
        if (resourceUd.LastRestoreStartTime > now) Apply([resourceUd.CreateRestoreStartModification(now)]);
        if (resourceUd.TimeToRestore < 1)
        {
            AddAccumulatedResource(now);
            // The refill's own change has set the flag, so this second pass starts the countdown
            // for the next step, or does nothing if the resource is full.
            if (_isCheckDue) TryApplyRegeneration();
            return;
        }
        timer.BeginCount(resourceUd.TimeToRestore);
        Events.Tell(OnTimerStateChanged);
    }

    void AddAccumulatedResource(int now)
    {
        var (start, period) = (resourceUd.LastRestoreStartTime, resourceUd.RestorePeriod);
        // Whole periods only: with start 1000, period 60 and now 1150, steps is 2 and the new
        // start is 1120, so 30 seconds of the next period have already passed.
        var steps = (now - start) / period;
        // The cast comes before the multiplication because the product may exceed int after a long
        // absence. With 2 per step, 2 steps and a value of 9 out of 10, the amount is 1, not 4.
        var amount = Math.Min((long)resourceUd.RestoreDeltaValue * steps, resourceUd.IncrementalMaxValue - resourceUd.Value);
        if (amount <= 0) return;
        Events.Tell(BeforeRegenerationEvent, amount);
        Apply(resourceUd.CreateModificationOnRestore(amount, start + steps * period));      // the remainder counts towards the next step
        Events.Tell(AfterRegenerationEvent, amount);
        SendRegenEvent(amount);
    }

    void Apply(List<UDModification> modifications)
    {
        _isApplying = true;
        try
        {
            udManager.applayUDModifications(modifications, sync: false);
        }
        finally
        {
            // Resets the flag even after an exception; otherwise each later check would only be
            // postponed.
            _isApplying = false;
        }
    }

    void SendRegenEvent(long amount)
    {
        if (D.I<GameEventManager>() is not { } bus) return;
        var args = new GameEventsArgs();
        args.SetArg("Type", "ResourceEvent");
        args.SetArg("flowType", "source");
        args.SetArg("resourceCurrency", resourceUd.Model.Name);
        args.SetArg("amount", amount);
        // For the resource "life" this gives "lifeRegen".
        args.SetArg("itemId", resourceUd.Model.Name + "Regen");
        bus.Notify(bus.RegisterGameEvent(RestoredEventName), args);
    }
}
