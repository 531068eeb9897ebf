using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>What the effects of a run look like: warm sparks for the ball, cold and burning ones for what abilities do.</summary>
static class RunParticles
{
    static readonly GlowParticle s_glow = new();

    static readonly Curve s_fade = Curve.Line(1, 0), s_swell = Curve.Line(0.3f, 1);

    static readonly Gradient s_dying = Dying(Color.White);

    /// <summary>The controller with all its particle systems below it.</summary>
    public static SceneObject Build()
    {
        ParticleSystem destroyer = Sparks(Palette.SaffronHi, 0, speed: (1.2f, 3.5f), size: (0.05f, 0.11f), life: 0.7f, most: 1500),
            touch = Sparks(Palette.Lamp, 11, speed: (1.5f, 4), size: (0.03f, 0.06f), life: 0.3f),
            lost = Sparks(Palette.SaffronHi, 60, speed: (1, 7), size: (0.05f, 0.14f), life: 0.9f),
            spike = Sparks(Palette.CoralHi, 16, speed: (1, 3), size: (0.04f, 0.08f), life: 0.4f),
            green = Sparks(Palette.MintHi, 24, speed: (1, 3), size: (0.05f, 0.1f), life: 0.5f),
            pink = Sparks(Palette.RoseHi, 24, speed: (1, 3), size: (0.05f, 0.1f), life: 0.5f),
            crit = Sparks(Palette.CoralHi, 18, speed: (2, 6), size: (0.05f, 0.1f), life: 0.4f),
            critText = Light(Palette.Coral, size: 1.6f, life: 0.25f),
            shockwave = Wave(Palette.VioletHi),
            chain = Sparks(Palette.AzureHi, 20, speed: (1, 5), size: (0.04f, 0.08f), life: 0.35f),
            bomb = Sparks(Palette.SaffronHi, 50, speed: (2, 6), size: (0.06f, 0.14f), life: 0.6f),
            explosion = Sparks(Palette.Saffron, 40, speed: (2, 5), size: (0.06f, 0.14f), life: 0.6f),
            frost = OnRing(Palette.AzureHi, rate: 60, life: 0.9f, rise: 0), mist = OnRing(Palette.White, rate: 25, life: 0.5f, rise: 0),
            fire = OnRing(Palette.Saffron, rate: 90, life: 0.5f, rise: -2), embers = OnRing(Palette.Coral, rate: 40, life: 0.8f, rise: -3);

        var crits = new SceneObject("Crit") { new SceneObject("Sparks") { crit }, new SceneObject("Flash") { critText } };
        return new SceneObject("Particles")
        {
            new SceneObject("Destroyer") { destroyer },
            new SceneObject("Touch") { touch },
            new SceneObject("PlayerDestroy") { lost, new SceneObject("Flash") { Light(Palette.Saffron, size: 6, life: 0.5f) } },
            new SceneObject("SpikeDestroy") { spike },
            new SceneObject("CloneGreen") { green },
            new SceneObject("ClonePink") { pink },
            crits,
            new SceneObject("Shockwave") { shockwave },
            new SceneObject("LightingChain") { chain, new SceneObject("Flash") { Light(Palette.Azure, size: 2, life: 0.25f) } },
            new SceneObject("PlayerBomb") { bomb, new SceneObject("Flash") { Light(Palette.SaffronHi, size: 5, life: 0.35f) } },
            new SceneObject("Explosion") { explosion, new SceneObject("Flash") { Light(Palette.Saffron, size: 4, life: 0.35f) } },
            new SceneObject("Frost") { frost, new SceneObject("Mist") { mist } },
            new SceneObject("Burn") { fire, new SceneObject("Embers") { embers } },
            new ParticlesController
            {
                m_particleDestroyer = destroyer, m_particleTouch = touch, m_particlePlayerDestroy = lost, m_particleSpikeDestroy = spike,
                m_particleCloneGreen = green, m_particleClonePink = pink, m_particleCrit = crit, m_particleCritText = critText,
                m_particleCritTransform = crits, m_particleShockwave = shockwave, m_particleLightingChain = chain, m_particlePlayerBomb = bomb,
                m_particlesFrost = [frost, mist], m_particlesBurn = [fire, embers], m_particleBurnExplosion = explosion,
            },
        };
    }

    /// <summary>Short streaks that fly apart.</summary>
    static ParticleSystem Sparks(Color color, int burst, FloatRange speed, FloatRange size, float life, int most = 200) => new()
    {
        Duration = 0.1f, Burst = burst, MostParticles = most, StartLifetime = (life * 0.5f, life), StartSpeed = speed, StartSize = size,
        StartColor = color, ColorOverLifetime = s_dying, SizeOverLifetime = s_fade, Stretch = 2.5f, Drag = 0.9f, Gravity = 2, IsLight = true,
        Sorting = SortingLayer.Effects,
    };

    static ParticleSystem Light(Color color, float size, float life) => new()
    {
        Duration = 0.1f, Burst = 1, StartLifetime = life, StartSpeed = 0, StartSize = size, StartColor = color.Fade(0.8f),
        ColorOverLifetime = s_dying, Material = s_glow, Sorting = SortingLayer.Effects,
    };

    /// <summary>A circle of light that runs outwards.</summary>
    static ParticleSystem Wave(Color color) => new()
    {
        Duration = 0.1f, Burst = 120, StartLifetime = 0.6f, StartSpeed = 9, StartSize = 0.5f, StartColor = color.Fade(0.5f),
        ColorOverLifetime = s_dying, SizeOverLifetime = s_swell, Material = s_glow, Shape = new EmitShape { Radius = 0.3f, Thickness = 0 },
        Sorting = SortingLayer.Effects,
    };

    /// <summary>Rises from the whole length of a ring for as long as it plays.</summary>
    static ParticleSystem OnRing(Color color, float rate, float life, float rise) => new()
    {
        Loops = true, Rate = rate, StartLifetime = (life * 0.5f, life), StartSpeed = (0, 0.3f), StartSize = (0.1f, 0.3f), StartColor = color,
        ColorOverLifetime = s_dying, Gravity = rise, Material = s_glow, Shape = new EmitShape { Thickness = 0 }, Sorting = SortingLayer.Effects,
    };

    static Gradient Dying(Color color) => new(color, color with { A = 0 });
}
