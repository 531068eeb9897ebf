using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Rings that the ball hits turn and shrink more slowly for a while.</summary>
public sealed class SlowAbility : Ability
{
    /// <summary>However often the card was upgraded, rings never stop.</summary>
    const float Slowest = 0.1f;

    readonly List<(Ring Ring, float Left)> _slowed = [];

    public override void OnBounce(SceneObject other)
    {
        if (Touched(other) is not { IsFrozen: false } ring) return;
        var seconds = Basic(0);
        var known = _slowed.FindIndex(slowed => slowed.Ring == ring);
        if (known < 0) Sound();
        else _slowed.RemoveAt(known);
        _slowed.Add((ring, seconds));
        ring.SlowRing(true, seconds, MathF.Max(Slowest, 1 - Basic(1) / 100), Side);
        Strike(ring, Basic(2) / 100, Ball.Position, counts: false);
    }

    public override void OnUpdate()
    {
        for (var i = _slowed.Count - 1; i >= 0; i--)
        {
            var (ring, left) = _slowed[i];
            Count(MathF.Min(Time.Delta, left));
            left -= Time.Delta;
            if (ring.HP > 0 && left > 0) _slowed[i] = (ring, left);
            else _slowed.RemoveAt(i);
        }
    }

    public override void Clear()
    {
        foreach (var (ring, _) in _slowed) ring.SlowRing(false);
        _slowed.Clear();
    }
}
