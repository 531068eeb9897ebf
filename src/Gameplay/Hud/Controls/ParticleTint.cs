/*
 * Records the start and lifetime colours of the particle systems below an effect once, then
 * computes each tint from that record, so repeated calls do not build up and a null tint restores
 * the recorded colours.
 */
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Colours an effect and can restore its own colours. Greys keep their brightness; saturated colours take on the tint.</summary>
sealed class ParticleTint
{
    readonly ParticleSystem[] _systems;
    readonly (MinMaxGradient Start, MinMaxGradient? Life)[] _own;

    internal ParticleTint(SceneObject effect)
    {
        _systems = [.. effect.AllBelow<ParticleSystem>(inactive: true)];
        _own = [.. _systems.Select(static s => (s.StartColor, s.ColorOverLifetime))];
    }

    internal void Apply(Color? tint)
    {
        for (var i = 0; i < _systems.Length; i++)
        {
            var (start, life) = _own[i];
            _systems[i].StartColor = Tinted(start);
            if (life is { } colors) _systems[i].ColorOverLifetime = Tinted(colors);
        }

        MinMaxGradient Tinted(in MinMaxGradient own) => tint is { } t ? own.Map(color => Mix(color, t)) : own;
    }

    static Color Mix(Color color, Color tint)
    {
        var (_, saturation, value) = color.ToHsv();
        return new Color(Channel(tint.R), Channel(tint.G), Channel(tint.B), color.A);

        // Saturation 0 yields the plain brightness, 1 the tint times brightness. With brightness
        // 0.8, saturation 0.5 and a tint channel of 0.2 the result is 0.8 × 0.6 = 0.48.
        float Channel(float of) => value * ((of - 1) * saturation + 1);
    }
}
