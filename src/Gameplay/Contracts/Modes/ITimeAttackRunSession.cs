namespace Spindrift.Gameplay;

/// <summary>An endless run against the clock.</summary>
public interface ITimeAttackRunSession : IInfiniteRunSession
{
    long RemainingMs { get; }

    /// <summary>Ends the play as soon as it is true.</summary>
    bool IsTimeUp { get; }

    /// <summary>Not called while a revive animation runs.</summary>
    void TickTimer(float seconds);

    /// <summary>A ring is about to be removed by an escape; its index counts those already released.</summary>
    void OnRingEscaped(int ring);

    /// <summary>The ball was destroyed by "crush", "bomb" or "spike".</summary>
    void OnDeath(string cause);

    /// <summary>No time is left. The callback must come exactly once: true when the run goes on, false when it ends.</summary>
    void OnTimeUp(bool diedOnTimeUp, Action<bool> decided);

    void ShowRunResult();
}
