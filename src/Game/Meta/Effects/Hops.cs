using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Lets its object hop now and then: it ducks, jumps and lands softly. Disabling it ends this at once.</summary>
public sealed class Hops : Component
{
    /// <summary>The height in canvas units, the seconds from one hop to the next, and those before the first.</summary>
    public float height = 44, pause = 1.6f, delay = 0.5f;

    const float Length = 0.62f;

    static readonly Curve s_rise = Curve.Through((0, 0), (0.2f, 0), (0.5f, 1), (0.78f, 0), (0.88f, 0.12f), (1, 0)),
        s_stretch = Curve.Through((0, 0), (0.16f, -0.12f), (0.36f, 0.09f), (0.6f, 0.04f), (0.8f, -0.1f), (1, 0));

    Vector2 _rest;
    float _age;

    protected override void Enable() => (_rest, _age) = (Object.Box!.Place, pause - delay);

    protected override void Disable()
    {
        Object.Box!.Place = _rest;
        Object.Scale = Vector3.One;
    }

    protected override void Update()
    {
        _age = (_age + Time.UnscaledDelta) % pause;
        var share = MathF.Min(1, _age / Length);
        var (rise, stretch) = (s_rise.At(share), s_stretch.At(share));
        // The foot stays on the ground while the object is ducked.
        Object.Box!.Place = _rest + new Vector2(0, height * rise + stretch * Object.Box.Size.Y / 2);
        Object.Scale = new Vector3(1 - stretch, 1 + stretch, 1);
    }
}
