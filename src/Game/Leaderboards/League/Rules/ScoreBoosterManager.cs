namespace Spindrift.Leaderboards;

/// <summary>Multiplies league points for a limited time. It uses the device's UTC, so moving the game's clock has no effect.</summary>
public sealed class ScoreBoosterManager(ScoreBoosterState? savedState)
{
    readonly ScoreBoosterState _state = Corrected(savedState ?? new());

    public bool IsActive => GetRemainingSeconds() > 0;

    public static long GetUtcNow() => Game.Current.Devices.WallClock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Starts the booster, or restarts a running one.</summary>
    public void Activate(string source, float durationMinutes)
    {
        (_state.isActive, _state.activationSource) = (true, source);
        (_state.activationTs, _state.durationSeconds) = (GetUtcNow(), (long)(durationMinutes * 60));
    }

    public void Deactivate() => _state.isActive = false;

    public long GetRemainingSeconds() => _state.isActive ? Math.Max(0, _state.durationSeconds + _state.activationTs - GetUtcNow()) : 0;

    public ScoreBoosterState GetState() => _state;

    /// <summary>A booster that was activated while the clock was ahead begins now, or it would last until that time.</summary>
    static ScoreBoosterState Corrected(ScoreBoosterState state)
    {
        state.activationTs = Math.Min(state.activationTs, GetUtcNow());
        return state;
    }
}
