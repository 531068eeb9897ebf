using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Moves an element of the user interface along an offset and back in a loop.</summary>
public sealed class FlyAnimation : Component
{
    /// <summary>The element that moves.</summary>
    public required SceneObject m_rt;

    /// <summary>The position along the offset, over one loop from 0 to 1.</summary>
    public Curve m_flyCurve = Curve.Through((0, 0), (0.5f, 1), (1, 0));

    public Vector2 m_offsetFly;

    /// <summary>The number of loops per second.</summary>
    public float m_speed = 2;

    public bool fly;

    float _t;
    Vector2? _startPos;

    /// <summary>Starts the motion where it last stopped, or puts the element back.</summary>
    public void Fly(bool active)
    {
        fly = active;
        if (!active && _startPos is { } home) m_rt.Box!.Place = home;
    }

    protected override void Start() => _startPos = m_rt.Box!.Place;

    protected override void Update()
    {
        if (!fly || _startPos is not { } home) return;
        _t += Time.Delta * m_speed;
        if (_t > 1) _t %= 1;
        m_rt.Box!.Place = home + m_offsetFly * m_flyCurve.At(_t);
    }
}
