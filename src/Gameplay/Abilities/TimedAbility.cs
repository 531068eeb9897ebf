using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>An ability that fires again and again while the ball is played.</summary>
public abstract class TimedAbility : Ability
{
    /// <summary>However often it was upgraded, so many seconds lie between two shots.</summary>
    const float Shortest = 1;

    /// <summary>A card that was just taken shows soon what it can do, and several of them not all at once.</summary>
    float _left = Dice.Range(0.5f, 1.3f);

    /// <summary>From 0 after a shot to 1 at the next.</summary>
    public float Charge => 1 - Math.Clamp(_left / Interval, 0, 1);

    protected float Interval => MathF.Max(Shortest, Recharge);

    protected abstract float Recharge { get; }

    /// <summary>What the last shot began still lasts: the next one waits.</summary>
    protected virtual bool IsBusy => false;

    public override void OnUpdate()
    {
        if (IsBusy) return;
        _left -= Time.Delta;
        if (_left > 0 || CurrentRing() is not { } ring) return;
        _left = Interval;
        Fire(ring);
    }

    /// <param name="ring">The current one.</param>
    protected abstract void Fire(Ring ring);
}
