/*
 * Turns a timer's end into points for a bot: Start arms the timer, and its end raises
 * EarnPointEvent with the amount. Nothing here arms it again, so the listener must call Start for
 * the next points.
 */
namespace Spindrift.LiveOps;

/// <summary>Decides when a bot earns points, and how many.</summary>
public abstract class AbstractBotBehaviour
{
    readonly ITimer timer = new NotScriptletTimer();

    protected AbstractBotBehaviour() => timer.TimeOutEvent += _ => EarnPoint();

    public event Action<int>? EarnPointEvent;

    public virtual void EarnPoint() => Events.Tell(EarnPointEvent, GetEarnedPointsAmount());

    public virtual int GetEarnedPointsAmount() => 1;

    /// <summary>Seconds until the next points.</summary>
    public abstract int GetInterval();

    /// <summary>
    /// Takes the time still left, which may be shorter than GetInterval.
    /// </summary>
    public virtual void Start(float interval) => timer.BeginCount(interval);

    public virtual void Stop() => timer.EndCount();
}

public sealed class ConstantIntervalBotBehaviour(int interval) : AbstractBotBehaviour
{
    public override int GetInterval() => interval;
}
