namespace Spindrift.Leaderboards;

/// <summary>More points for a while. It runs by the device's UTC: moving the game's clock does not move it.</summary>
public sealed class ScoreBoosterManager(ScoreBoosterState? savedState)
{
    readonly ScoreBoosterState _state = savedState ?? new();

    public bool IsActive => GetRemainingSeconds() > 0;

    public static long GetUtcNow() => Game.Current.Devices.WallClock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>One that runs begins again.</summary>
    public void Activate(string source, float durationMinutes)
    {
        (_state.isActive, _state.activationSource) = (true, source);
        (_state.activationTs, _state.durationSeconds) = (GetUtcNow(), (long)(durationMinutes * 60));
    }

    public void Deactivate() => _state.isActive = false;

    public long GetRemainingSeconds() => _state.isActive ? Math.Max(0, _state.durationSeconds + _state.activationTs - GetUtcNow()) : 0;

    public ScoreBoosterState GetState() => _state;
}
