using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// A spike on a ring. While it grows the ball breaks it off; once it is sharp it destroys the ball; a little later it retracts. It turns
/// and shrinks with its ring.
/// </summary>
public sealed class Spike : Component, ITriggered
{
    const float WithdrawTime = 0.3f;

    /// <summary>The distance from the spike's foot to the middle of its collider, and the collider's radius, in world units.</summary>
    const float Middle = 0.2f, Thickness = 0.14f;

    SpikeLook _look = null!;
    SceneObject _home = null!;
    Ring _ring = null!;
    float _age, _growTime, _sharpTime;

    public bool IsSharp => _age >= _growTime && _age < _growTime + _sharpTime;

    /// <summary>Makes a spike that can be grown on a ring.</summary>
    internal static Spike Create(SceneObject parent)
    {
        var look = new SpikeLook();
        var spike = new Spike { _look = look };
        var touch = new CircleCollider { IsTrigger = true, Radius = Thickness };
        spike._home = new SceneObject("Spike", active: false)
        {
            look, new SceneObject("Tooth", at: new Vector3(0, Middle, 0)) { touch, spike },
        };
        parent.Add(spike._home);
        return spike;
    }

    internal bool IsGrown => _home.ActiveSelf;

    /// <param name="foot">The position of the foot relative to the ring's visible part.</param>
    internal void Grow(Ring ring, Vector3 foot, float growTime, float sharpTime)
    {
        (_ring, _growTime, _sharpTime, _age) = (ring, growTime, sharpTime, 0);
        _home.SetParent(ring.ChildTransform, keepWorldPlace: false);
        _home.Position = foot;
        _home.Angle = MathF.Atan2(-foot.Y, -foot.X) * (180 / MathF.PI) - 90;
        SetSize(0);
        _home.ActiveSelf = true;
    }

    internal void Step()
    {
        if (!_ring.IsActive)
        {
            Break();
            return;
        }
        _age += Time.Delta;
        var withdrawn = (_age - _growTime - _sharpTime) / WithdrawTime;
        _look.Sharpness = IsSharp ? 1 : 0;
        if (withdrawn >= 1) _home.ActiveSelf = false;
        else SetSize(MathF.Min(MathF.Sqrt(_age / _growTime), 1 - MathF.Max(0, withdrawn)));
    }

    internal void Break()
    {
        var at = Object.WorldPosition;
        ParticlesController.Instance?.PlaySpikeDestroyParticle(at.X, at.Y, 1);
        _home.ActiveSelf = false;
    }

    public void TriggerEntered(Body body)
    {
        if (body.Object.Get<PlayerController>() is null) return;
        var kills = IsSharp;
        Break();        // a revived ball returns to this very place
        if (kills) LevelManager.Instance?.DestroyPlayer();
    }

    void SetSize(float share)
    {
        // The ring is a scaled circle of radius 1.
        var size = MathF.Max(0.05f, share) / MathF.Max(1, _ring.Scale);
        _home.Scale = new Vector3(size, size, 1);
    }
}
