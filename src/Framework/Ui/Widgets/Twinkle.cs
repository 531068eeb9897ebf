using System.Numerics;

namespace Spindrift.Framework;

/// <summary>Shows occasional sparkles around the picture on its object, in unscaled time.</summary>
public sealed class Twinkle : Component
{
    /// <summary>The share of its lifetime after which a sparkle is largest.</summary>
    const float Peak = 0.33f;

    /// <summary>The lifetime of a sparkle, and the range of pauses between them, in seconds.</summary>
    public float life = 0.9f, minPause = 0.6f, maxPause = 2.4f;

    /// <summary>Rotation in degrees during a sparkle.</summary>
    public float spin = 40;

    /// <summary>The maximum distance from its normal position.</summary>
    public float wander = 18;

    IColored? _graphic;
    Vector3 _baseScale;
    Vector2 _basePos;
    float _baseAlpha, _pause, _age, _angle;

    protected override void Wake()
    {
        _graphic = Object.Get<IColored>();
        _baseAlpha = _graphic?.Color.A ?? 1;
        _baseScale = Object.Scale == Vector3.Zero ? Vector3.One : Object.Scale;
        _basePos = Object.Box!.Place;
    }

    protected override void Enable() => Rest(0);

    protected override void Update()
    {
        if (_pause >= 0)
        {
            if ((_pause -= Time.UnscaledDelta) >= 0) return;
            var (sin, cos) = MathF.SinCos(IdleDice.Share() * MathF.Tau);
            Object.Box!.Place = _basePos + new Vector2(cos, sin) * (MathF.Sqrt(IdleDice.Share()) * wander);
            (_age, _angle) = (0, IdleDice.Share() * 30);
        }
        if (_age >= 1)
        {
            Rest(minPause);
            return;
        }
        var size = 1 - (_age < Peak ? MathF.Pow(1 - _age / Peak, 3) : MathF.Pow((_age - Peak) / (1 - Peak), 2));
        Show(size, size);
        Object.Angle = _angle + spin * _age;
        _age += Time.UnscaledDelta / life;
    }

    protected override void Disable()
    {
        Show(1, _baseAlpha);
        Object.Box!.Place = _basePos;
    }

    void Rest(float atLeast)
    {
        Show(0, 0);
        _pause = Math.Max(0, float.Lerp(atLeast, maxPause, IdleDice.Share()));
    }

    void Show(float size, float alpha)
    {
        Object.Scale = _baseScale * size;
        _graphic?.Color = _graphic.Color with { A = alpha };
    }
}
