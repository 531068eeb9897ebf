/*
 * Builds the object that a card puts on the ball, one method for each card. A method makes the
 * visible parts first, then adds them to the object along with the ability. Where the ability
 * controls a part, it receives the very instance that the object holds. Trails are not passed on
 * and run by themselves.
 */
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>What the ball gets when a card is taken: the ability with everything that it shows on the ball.</summary>
public static class AbilityTemplates
{
    /// <summary>
    /// Shared by the saw's chips and all trails, so a change here alters each of them.
    /// </summary>
    static readonly Gradient s_fading = new(Color.White, Color.Clear);

    /// <summary>In the order of the card ids, which is stored.</summary>
    public static Func<SceneObject>?[] All =>
        [Power, Income, Learning, Shockwave, Saw, Bomb, ChainLightning, Bounce, Burn, Slow, Shuriken, Frost, Ray];

    /// <summary>
    /// The corona is kept in a variable because object and ability need the same one; a second
    /// CoronaLook would belong to no object.
    /// </summary>
    static SceneObject Power()
    {
        var corona = new CoronaLook();
        return new("Power") { corona, new PowerAbility { Corona = corona } };
    }

    static SceneObject Income()
    {
        // Handed to the ability, and unlike a trail not told to play on start. A coin reaches full
        // size after a quarter of its life and shrinks from 80 % on: one that lives 0.8 seconds is
        // full at 0.2 and starts to shrink at 0.64.
        var coins = new ParticleSystem
        {
            Picture = Icons.Coin, MostParticles = 24, Sorting = SortingLayer.Effects,
            StartLifetime = (0.5f, 0.8f), StartSpeed = (8, 18), StartSize = (1.6f, 2.1f), StartAngle = (-40, 40), Gravity = 45,
            SizeOverLifetime = Curve.Through((0, 0.4f), (0.25f, 1), (0.8f, 1), (1, 0)),
        };
        return new("Income") { coins, new IncomeAbility { Coins = coins } };
    }

    static SceneObject Learning()
    {
        var insight = new InsightLook();
        return new("Learning") { insight, new LearningAbility { Insight = insight } };
    }

    static SceneObject Shockwave() => new("Shockwave") { new ShockwaveAbility() };

    static SceneObject Saw()
    {
        var blade = new SawLook();
        var chips = new ParticleSystem
        {
            Picture = "spark", Stretch = 4, IsLight = true, MostParticles = 60, Sorting = SortingLayer.Effects,
            StartLifetime = (0.15f, 0.4f), StartSpeed = (8, 32), StartSize = (0.3f, 0.6f), Gravity = 12,
            StartColor = MinMaxGradient.Between(Palette.SaffronHi, Palette.White), ColorOverLifetime = s_fading,
        };
        return new("Saw") { blade, chips, new SawAbility { Blade = blade, Chips = chips } };
    }

    /// <summary>
    /// The same pair as in BombAbility.Record.Make, which AbilityList.Templates uses.
    /// </summary>
    static SceneObject Bomb()
    {
        var fuse = new FuseLook();
        return new("Bomb") { fuse, new BombAbility { Fuse = fuse } };
    }

    static SceneObject ChainLightning() => new("ChainLightning") { new ChainLightningAbility() };

    static SceneObject Bounce()
    {
        var spring = new SpringLook();
        return new("Bounce") { spring, new BounceAbility { Spring = spring } };
    }

    /// <summary>
    /// The trail loops without help from the ability. Lifetimes run from half of life to life, here
    /// 0.275 to 0.55, so a rate of 70 keeps at most about 39 particles alive, below the limit of
    /// 60. Gravity has the opposite sign to Frost's, so these particles drift the other way.
    /// </summary>
    static SceneObject Burn() =>
        new("Burn") { Trail(Palette.SaffronLo, rate: 70, life: 0.55f, size: (1.6f, 3.2f), gravity: -12), new BurnAbility() };

    /// <summary>
    /// Without gravity the particles keep only their small starting speed and mark the path of the
    /// ball.
    /// </summary>
    static SceneObject Slow() => new("Slow") { Trail(Palette.Rose, rate: 18, life: 1.1f, size: (1.2f, 2), gravity: 0), new SlowAbility() };

    static SceneObject Shuriken()
    {
        var worn = new ShurikenLook();
        return new("Shuriken") { worn, new ShurikenAbility { Worn = worn } };
    }

    static SceneObject Frost() =>
        new("Frost") { Trail(Palette.AzureHi, rate: 30, life: 0.9f, size: (0.9f, 1.8f), gravity: 4), new FrostAbility() };

    static SceneObject Ray() => new("Ray") { new RayAbility() };

    /// <summary>What the ball leaves behind on its way.</summary>
    static ParticleSystem Trail(Color color, float rate, float life, FloatRange size, float gravity) => new()
    {
        PlaysOnStart = true, Loops = true, Rate = rate, StartLifetime = (life * 0.5f, life), StartSpeed = (0, 1.5f), StartSize = size,
        StartColor = color, ColorOverLifetime = s_fading, Gravity = gravity, IsLight = true, Shape = { Radius = 0.8f },
        MostParticles = 60, Order = 11,
    };
}
