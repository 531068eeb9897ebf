using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Grows spikes on the current ring, if that is allowed and the ball stays inside it for long. A quick ball never meets one.
/// </summary>
public sealed class SpikePlacer : Component
{
    /// <summary>The least distance between a new spike and the ball, in world units.</summary>
    const float Clear = 0.9f;

    const int Tries = 6;

    /// <summary>Seconds on a ring until its first spike, and between spikes.</summary>
    public float m_firstAfter = 8, m_pause = 6;

    /// <summary>The most spikes that stand at the same time.</summary>
    public int m_mostSpikes = 3;

    /// <summary>Seconds that a spike grows, still harmless, and seconds that it is sharp.</summary>
    public float m_growTime = 2, m_sharpTime = 1;

    readonly List<Spike> _spikes = [];
    LevelManager _run = null!;
    Ring? _ring;
    float _wait;

    protected override void Wake() => _run = Object.Get<LevelManager>()!;

    protected override void Update()
    {
        foreach (var spike in _spikes)
            if (spike.IsGrown) spike.Step();
        if (!_run.IsActive || _run.CurrentRing is not { } ring) return;

        if (ring != _ring)
        {
            _ring = ring;
            _wait = m_firstAfter;
        }
        if (!ring.AllowPlaceSpikes) return;
        _wait -= Time.Delta;
        if (_wait > 0) return;
        _wait = m_pause;
        if (FreeSpike() is { } free && FindPlace(ring) is { } foot) free.Grow(ring, foot, m_growTime, m_sharpTime);
    }

    Spike? FreeSpike()
    {
        foreach (var spike in _spikes)
            if (!spike.IsGrown) return spike;
        if (_spikes.Count >= m_mostSpikes) return null;
        _spikes.Add(Spike.Create(Object));
        return _spikes[^1];
    }

    /// <summary>Picks a place on the ring's line that is not close to the ball.</summary>
    Vector3? FindPlace(Ring ring)
    {
        for (var i = 0; i < Tries; i++)
        {
            var foot = ring.GetSpikePosition();
            if (foot == Vector3.Zero) return null;      // a line that is too short has no place: it returns the middle, where the ball is
            if (Vector3.Distance(Vector3.Transform(foot, ring.ChildTransform.World), _run.PlayerPosition()) > Clear) return foot;
        }
        return null;
    }
}
