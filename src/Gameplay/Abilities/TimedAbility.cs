using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>An ability that fires at intervals while the ball is in play.</summary>
public abstract class TimedAbility : Ability
{
    /// <summary>
    /// Seconds to the next shot. The first one comes soon, to show what a new card does, and at random, so that several don't fire
    /// together.
    /// </summary>
    float _left = Dice.Range(0.5f, 1.3f);

    /// <summary>How far the next shot is prepared, from 0 to 1.</summary>
    public float Charge => 1 - Math.Clamp(_left / Interval, 0, 1);

    protected float Interval => MathF.Max(CardParameter.ShortestTime, MathF.Max(Recharge, Hold));

    protected abstract float Recharge { get; }

    /// <summary>
    /// Seconds for which a shot halts rings. The next one waits at least as long, however quickly it recharges: rings that hardly move would
    /// neither break nor close.
    /// </summary>
    protected virtual float Hold => 0;

    /// <summary>Whether the last shot is still under way: the next one waits for its end.</summary>
    protected virtual bool IsBusy => false;

    public override void OnUpdate()
    {
        if (IsBusy) return;
        _left -= Time.Delta;
        if (_left > 0 || CurrentRing() is not { } ring) return;
        _left = Interval;
        Fire(ring);
    }

    /// <param name="ring">The current ring.</param>
    protected abstract void Fire(Ring ring);
}
