namespace Spindrift.Gameplay;

/// <summary>An endless run against the clock.</summary>
public interface ITimeAttackRunSession : IInfiniteRunSession
{
    long RemainingMs { get; }

    /// <summary>Whether the time is over. Play ends as soon as it is.</summary>
    bool IsTimeUp { get; }

    /// <summary>Advances the clock. Not called while a revive animation runs.</summary>
    void TickTimer(float seconds);

    /// <summary>Called when an escape is about to remove a ring. The index also counts rings that were released before.</summary>
    void OnRingEscaped(int ring);

    /// <summary>Called when the ball was destroyed by "crush", "bomb" or "spike".</summary>
    void OnDeath(string cause);

    /// <summary>Called when no time is left. The callback must come exactly once: true when the run goes on, false when it ends.</summary>
    void OnTimeUp(bool diedOnTimeUp, Action<bool> decided);

    void ShowRunResult();
}
