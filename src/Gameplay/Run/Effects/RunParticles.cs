/*
 * Builds the scene tree of a run's effects and connects it to a ParticlesController. Build first
 * creates each particle system through a small set of factory methods, which share the curves and
 * the fade kept in static fields. It then puts the systems into named scene objects and hands the
 * same instances to the controller, which later moves, plays and copies them. The nesting matters,
 * because the controller turns, copies and searches whole subtrees rather than single systems.
 */
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>The particle effects of a run: warm sparks for the ball, cold and fiery ones for abilities.</summary>
public static class RunParticles
{
    /// <summary>
    /// Size factors over a particle's life. Sparks and ring particles end at a quarter of their
    /// start size, while the wave grows from 0.3 to its full size, so its 1.5 start size runs from
    /// 0.45 to 1.5.
    /// </summary>
    static readonly Curve s_shrink = Curve.Line(1, 0.25f), s_swell = Curve.Line(0.3f, 1);

    /// <summary>
    /// Built once and assigned by each of the four factories, so a change to Dying alters the
    /// fading of every effect here.
    /// </summary>
    static readonly Gradient s_dying = Dying();

    /// <summary>Makes the controller with all its particle systems below it.</summary>
    public static SceneObject Build()
    {
        // The destroyer has a burst of 0 because PlayDestroyerParticle emits its particles itself,
        // drawing speed and size from the ranges given here. It emits 40 per unit of radius plus
        // one, so a ring of radius 5 needs 201, already above the default limit of 200; hence the
        // higher limit. The arc of 150 for touch is read back by PlayTouchParticle, which turns
        // the object by half of it to centre the fan on the middle of the rings. For OnRing, rise
        // becomes negative gravity, so fire and embers climb while sparks fall.
        ParticleSystem destroyer = Sparks(Palette.Saffron, 0, speed: (1.5f, 7), size: (0.065f, 0.141f), life: 0.8f, most: 1500),
            touch = Sparks(Palette.SaffronLo, 13, speed: (3, 10), size: (0.05f, 0.086f), life: 0.4f, arc: 150),
            lost = Sparks(Palette.SaffronLo, 70, speed: (2, 16), size: (0.05f, 0.108f), life: 1),
            free = Light(Palette.SaffronLo, size: 7, life: 0.8f),
            spike = Sparks(Palette.Coral, 16, speed: (3, 8), size: (0.043f, 0.072f), life: 0.4f),
            green = Sparks(Palette.Mint, 24, speed: (2, 7), size: (0.043f, 0.079f), life: 0.5f),
            pink = Sparks(Palette.Rose, 24, speed: (2, 7), size: (0.043f, 0.079f), life: 0.5f),
            crit = Sparks(Palette.Coral, 20, speed: (4, 14), size: (0.05f, 0.094f), life: 0.45f),
            critText = Light(Palette.Coral, size: 3, life: 0.25f),
            shockwave = Wave(Palette.Violet),
            chain = Sparks(Palette.Azure, 24, speed: (3, 12), size: (0.036f, 0.072f), life: 0.35f),
            bomb = Sparks(Palette.SaffronLo, 50, speed: (4, 15), size: (0.05f, 0.108f), life: 0.7f),
            explosion = Sparks(Palette.Coral, 40, speed: (3, 12), size: (0.05f, 0.101f), life: 0.6f),
            frost = OnRing(Palette.AzureHi, rate: 80, life: 0.9f, size: (0.2f, 0.6f), rise: 0),
            mist = OnRing(Palette.Azure, rate: 40, life: 1.2f, size: (1.2f, 2.2f), rise: 0, strength: 0.2f),
            fire = OnRing(Palette.SaffronLo, rate: 220, life: 0.6f, size: (0.7f, 1.3f), rise: 3, strength: 0.5f),
            embers = OnRing(Palette.SaffronHi, rate: 60, life: 0.9f, size: (0.12f, 0.26f), rise: 4);

        // Both critical effects need this common parent, since the controller passes it as the
        // root for either one. A duel side then gets a single copy holding both, and turning that
        // root towards the hit turns the sparks and the flash together.
        var crits = new SceneObject("Crit") { new SceneObject("Sparks") { crit }, new SceneObject("Flash") { critText } };
        // Extra flashes, the mist and the embers are children of the main effect's object. The
        // mist and embers must stay there: FitToRing looks them up below the first system's
        // object, and a system outside it would be returned untinted and shared by both sides.
        return new SceneObject("Particles")
        {
            new SceneObject("Destroyer") { destroyer },
            new SceneObject("Touch") { touch },
            new SceneObject("PlayerDestroy") { lost, new SceneObject("Flash") { Light(Palette.SaffronLo, size: 8, life: 0.5f) } },
            new SceneObject("PlayerFree") { free, new SceneObject("Core") { Light(Palette.Lamp, size: 2.5f, life: 0.6f) } },
            new SceneObject("SpikeDestroy") { spike },
            new SceneObject("CloneGreen") { green },
            new SceneObject("ClonePink") { pink },
            crits,
            new SceneObject("Shockwave") { shockwave },
            new SceneObject("LightingChain") { chain, new SceneObject("Flash") { Light(Palette.Azure, size: 2, life: 0.25f) } },
            new SceneObject("PlayerBomb") { bomb, new SceneObject("Flash") { Light(Palette.SaffronLo, size: 6, life: 0.25f) } },
            new SceneObject("Explosion") { explosion, new SceneObject("Flash") { Light(Palette.Coral, size: 6, life: 0.35f) } },
            new SceneObject("Frost") { frost, new SceneObject("Mist") { mist } },
            new SceneObject("Burn") { fire, new SceneObject("Embers") { embers } },
            new ParticlesController
            {
                m_particleDestroyer = destroyer, m_particleTouch = touch, m_particlePlayerDestroy = lost, m_particlePlayerFree = free,
                m_particleSpikeDestroy = spike, m_particleCloneGreen = green, m_particleClonePink = pink, m_particleCrit = crit,
                m_particleCritText = critText,
                m_particleCritTransform = crits, m_particleShockwave = shockwave, m_particleLightingChain = chain,
                m_particlePlayerBomb = bomb, m_particlesFrost = [frost, mist], m_particlesBurn = [fire, embers],
                m_particleBurnExplosion = explosion,
            },
        };
    }

    /// <summary>Short streaks that fly apart, fast at first.</summary>
    static ParticleSystem Sparks(
        Color color, int burst, FloatRange speed, FloatRange size, float life, int most = 200, float arc = 360) => new()
    {
        Duration = 0.1f, Burst = burst, MostParticles = most, StartLifetime = (life * 0.4f, life), StartSpeed = speed, StartSize = size,
        StartColor = MinMaxGradient.Between(Color.Mix(color, Palette.White, 0.15f), Color.Mix(color, Palette.Lamp, 0.85f)),
        ColorOverLifetime = s_dying, SizeOverLifetime = s_shrink, Picture = "streak", Stretch = 4.5f, Drag = 0.98f, Gravity = 1.5f,
        Shape = { Arc = arc }, Sorting = SortingLayer.Effects,
    };

    /// <summary>
    /// A single glow that stays in place: one particle with no speed, fixed size and fixed
    /// lifetime. It starts at 0.8 opacity and fades through s_dying.
    /// </summary>
    static ParticleSystem Light(Color color, float size, float life) => new()
    {
        Duration = 0.1f, Burst = 1, StartLifetime = life, StartSpeed = 0, StartSize = size, StartColor = color.Fade(0.8f),
        ColorOverLifetime = s_dying, IsLight = true, Sorting = SortingLayer.Effects,
    };

    /// <summary>A circle of light that spreads outwards.</summary>
    static ParticleSystem Wave(Color color) => new()
    {
        Duration = 0.1f, Burst = 180, StartLifetime = 0.6f, StartSpeed = 11, StartSize = 1.5f, StartColor = color.Fade(0.35f), Drag = 0.6f,
        ColorOverLifetime = s_dying, SizeOverLifetime = s_swell, IsLight = true, Shape = { Radius = 0.3f, Thickness = 0 },
        Sorting = SortingLayer.Effects,
    };

    /// <summary>Particles that rise from the whole length of a ring for as long as the effect plays.</summary>
    static ParticleSystem OnRing(Color color, float rate, float life, FloatRange size, float rise, float strength = 1) => new()
    {
        Loops = true, Rate = rate, StartLifetime = (life * 0.5f, life), StartSpeed = (0, 0.3f), StartSize = size,
        StartColor = color.Fade(strength), ColorOverLifetime = s_dying, SizeOverLifetime = s_shrink, Gravity = -rise, IsLight = true,
        Shape = { Thickness = 0 }, Sorting = SortingLayer.Effects,
    };

    /// <summary>
    /// Makes the fade that is multiplied into a particle's colour over its life.
    /// </summary>
    static Gradient Dying()
    {
        var gradient = new Gradient();
        // No colour keys are set, so only opacity is described. Each key is a value followed by
        // its time: 1 at birth, still 0.85 after 35 percent of the life, then down to 0 at the
        // end, which keeps short effects bright before they vanish.
        gradient.SetKeys([], [new(1, 0), new(0.85f, 0.35f), new(0, 1)]);
        return gradient;
    }
}
