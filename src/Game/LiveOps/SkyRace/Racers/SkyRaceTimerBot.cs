namespace Spindrift.LiveOps;

public sealed record BotSetting(
    SkyRacePlayerData playerData, AbstractBotBehaviour botBehaviour, Action<SkyRaceTimerBot, int> earnPointCallback);

/// <summary>Adds points to a bot by its behaviour. It begins with those that have fallen due since the bot's start.</summary>
public sealed class SkyRaceTimerBot
{
    public readonly SkyRacePlayerData playerData;

    readonly AbstractBotBehaviour behaviour;
    readonly Action<SkyRaceTimerBot, int> earnPointCallback;

    /// <summary>When the bot's last point fell due.</summary>
    DateTime _lastStart;

    bool _isStopped;

    public SkyRaceTimerBot(BotSetting setting)
    {
        (playerData, behaviour, earnPointCallback) = setting;
        behaviour.EarnPointEvent += EarnPoint;

        // Stop at the target, since the time of the last point tells when the bot arrived.
        for (_lastStart = playerData.StartTime; !playerData.IsAtTarget && UntilNext <= 0;)
        {
            _lastStart = _lastStart.AddSeconds(behaviour.GetInterval());
            playerData.AddScore(1, TimeUtils.DateTime2UnixTimeStamp(_lastStart));
        }
        AwaitNext();
    }

    /// <summary>Whether the last point came long after it was due, so that more may be missing.</summary>
    public bool IsLate => DateTimeProvider.UtcNow > _lastStart.AddMinutes(1);

    float UntilNext => GetDuration(DateTimeProvider.UtcNow, _lastStart, behaviour.GetInterval());

    public static float GetDuration(DateTime now, DateTime lastStart, int interval) => (float)(interval - (now - lastStart).TotalSeconds);

    public void EarnPoint(int score)
    {
        _lastStart = _lastStart.AddSeconds(behaviour.GetInterval());
        earnPointCallback(this, score);
        AwaitNext();
    }

    public void StopBotTimer()
    {
        _isStopped = true;
        behaviour.EarnPointEvent -= EarnPoint;
        behaviour.Stop();
    }

    void AwaitNext()
    {
        if (!_isStopped && !playerData.IsAtTarget) behaviour.Start(UntilNext);
    }
}
