/*
 * Keeps the player's counters and times for one offer and derives the offer's state from them. The
 * Create methods change nothing themselves: they return modifications that take effect once
 * applied. A usual run is planned with a next start time, becomes active with a start and an
 * expiration, and ends when the finish time reaches the start time. No state is stored, so the
 * times must keep this order.
 */
namespace Spindrift.Framework;

/// <summary>How often an offer was shown and bought, and four times in Unix seconds. Its state is derived from them.</summary>
[GEUserData("modelId", "modelName")]
public sealed class OfferUserData : GEUserData
{
    public enum OfferState
    {
        inactive,
        soonToBeStarted,
        shouldBeStarted,
        active,
        expired,
        somethingWrong,
    }

    readonly GEUDFieldNumeric _offered, _bought, _nextStart, _start, _expiration, _finished;

    public OfferUserData(GEModel model) : base(model)
    {
        _offered = AddNumber("offered", SyncStrategy.Delta);
        _bought = AddNumber("bought", SyncStrategy.Delta);
        _nextStart = AddNumber("next_start_time", SyncStrategy.Max);
        _start = AddNumber("start_time", SyncStrategy.Max);
        _expiration = AddNumber("expiration_time", SyncStrategy.Max);
        _finished = AddNumber("finished_time", SyncStrategy.Max);
    }

    public int TimesOffered => _offered.AsInt;

    public int TimesBought => _bought.AsInt;

    /// <summary>
    /// Activation raises the offered count at once, so a running offer counts as not bought until
    /// its purchase is applied. Offered 3 times and bought once gives 2.
    /// </summary>
    public int TimesNotBought => TimesOffered - TimesBought;

    public int NextStartTime => _nextStart.AsInt;

    public int StartTime => _start.AsInt;

    public int ExpirationTime => _expiration.AsInt;

    public int FinishedTime => _finished.AsInt;

    /// <summary>Whether its last plan was dropped. Its times are then those of the plan, and may lie ahead.</summary>
    public bool WasDropped => StartTime > 0 && StartTime == FinishedTime && StartTime == ExpirationTime;

    public OfferState GetOfferState(int now)
    {
        // A start time behind the next start time means a plan is pending, which goes before any
        // earlier run. With next start 100 and start 0, the offer is soonToBeStarted at 99 and
        // shouldBeStarted at 100.
        if (StartTime < NextStartTime) return now < NextStartTime ? OfferState.soonToBeStarted : OfferState.shouldBeStarted;
        // Equality counts as finished. This covers an offer never planned, whose times are all 0,
        // and a dropped plan.
        if (FinishedTime >= StartTime) return OfferState.inactive;
        // The expiration second itself is already expired: with 160, the offer is active at 159
        // but not at 160.
        return now < ExpirationTime ? OfferState.active : OfferState.expired;
    }

    public bool IsInactive(int now) => GetOfferState(now) == OfferState.inactive;

    public bool IsSoonToBeStarted(int now) => GetOfferState(now) == OfferState.soonToBeStarted;

    public bool IsShouldBeStarted(int now) => GetOfferState(now) == OfferState.shouldBeStarted;

    public bool IsActive(int now) => GetOfferState(now) == OfferState.active;

    public bool IsTimedOut(int now) => GetOfferState(now) == OfferState.expired;

    /// <summary>Moves all times back, which no modification can.</summary>
    public void MoveBack(int seconds)
    {
        // A time of 0 means unset and stays so. Set times stop at 1 so that they cannot turn into
        // unset ones: 50 moved back by 100 becomes 1.
        foreach (var field in (ReadOnlySpan<GEUDFieldNumeric>)[_nextStart, _start, _expiration, _finished])
            if (field.Value > 0) field.SetValue(Math.Max(1, field.Value - seconds), serverSync: false, force: true);
    }

    public UDModification CreateOnBecameNextValidModification(int time) => Setting(_nextStart, time);

    /// <summary>
    /// The sum is made in long, so a large duration cannot wrap around in the addition.
    /// </summary>
    public List<UDModification> CreateOnBecameActiveModifications(int time) =>
        [Setting(_start, time), Setting(_expiration, (long)time + ((OfferModel)Model).duration), Adding(_offered, 1)];

    public List<UDModification> CreateBoughtModifications(int time) => [Setting(_finished, time), Adding(_bought, 1)];

    /// <summary>
    /// Uses the expiration time, not the current one, so the result is the same however late the
    /// expiry is noticed.
    /// </summary>
    public UDModification CreateExpiredModification() => Setting(_finished, ExpirationTime);

    public UDModification CreateFinishedModification(int time) => Setting(_finished, time);

    /// <summary>
    /// Start equal to next start ends the plan, finish equal to start makes the offer inactive, and
    /// all three being equal is what WasDropped looks for. The offered count is not raised.
    /// </summary>
    public List<UDModification> CreateFinishedPlannedModification() =>
        [Setting(_start, NextStartTime), Setting(_finished, NextStartTime), Setting(_expiration, NextStartTime)];
}
