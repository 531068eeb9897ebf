/*
 * Cuts the rings within the blade's reach, at most once every half second. OnUpdate counts _pause
 * down, asks for the rings near the ball and strikes each of them. Build creates the blade and the
 * chips once and puts them into the scene object as well as the ability, which flares and emits
 * them at each cut.
 */
using Spindrift.Engine;
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Gameplay;

/// <summary>A blade that spins around the ball and cuts whatever ring it reaches.</summary>
public sealed class SawAbility : Ability
{
    public static readonly AbilityRecord Record = new("Saw", Icons.SawCard, UpgradeOfferCardSlot.BALL)
    {
        Price = PerkPrice.Strong, Make = Build, Sound = WriteSound,
    };

    static readonly AbilityFigure
        s_damage = Record.Basic("Damage", DAMAGE_PER_SEC), s_size = Record.Special("Blade size", PERCENT);

    /// <summary>World units from the ball's middle to the tips, before the card enlarges the blade.</summary>
    const float Radius = 0.8f;

    const float Pause = 0.5f;

    public required SawLook Blade;
    public required ParticleSystem Chips;

    float _pause;

    /// <summary>
    /// Serves both the drawn blade and the search for rings, so what is seen matches what cuts. A
    /// size bonus of 25 percent gives 0.8 * 1.25 = 1.
    /// </summary>
    float Reach => Radius * (1 + Value(s_size) / 100);

    public override void UpdateParametersValue()
    {
        Blade.Radius = Reach;
        Blade.Side = Side;
    }

    public override float CalculateDPS() => Ball.BaseDamage * Value(s_damage);

    public override void OnUpdate()
    {
        _pause -= Time.Delta;
        if (_pause > 0) return;
        var touched = RingsNear(Reach);
        if (touched.Count == 0) return;
        // Starts only after a cut, so a blade that has waited long enough cuts the next ring at
        // once. It is assigned, not added: _pause sinks far below zero while no ring is near, and
        // adding would allow a cut in every frame until that was made up.
        _pause = Pause;
        Blade.Flare();
        Sound();
        foreach (var ring in touched)
        {
            Chips.Emit(new EmitParams { Position = PointOn(ring, Ball.Position) }, 7);
            // Each cut carries half a second's worth: 4 per second becomes 2 per cut.
            Strike(ring, Value(s_damage) * Pause, Ball.Position);
            // A strike can end the play, and then the rest of the rings must be left alone.
            if (!IsPlayed) return;
        }
    }

    static SceneObject Build()
    {
        var blade = new SawLook();
        var chips = new ParticleSystem
        {
            Picture = "spark", Stretch = 4, IsLight = true, MostParticles = 60, Sorting = SortingLayer.Effects,
            StartLifetime = (0.15f, 0.4f), StartSpeed = (8, 32), StartSize = (0.3f, 0.6f), Gravity = 12,
            StartColor = MinMaxGradient.Between(Palette.SaffronHi, Palette.White),
            ColorOverLifetime = new Gradient(Color.White, Color.Clear),
        };
        return new SceneObject("Saw") { blade, chips, new SawAbility { Blade = blade, Chips = chips } };
    }

    /// <summary>The sound of teeth on glass.</summary>
    static Score WriteSound()
    {
        var score = new Score(0.4f, loudness: -25) { { 0, Chime(F6, 0.5f, fade: 0.3f) with { Bend = 0.89f, BendTime = 0.2f } } };
        // Seven clicks, 0.024 seconds apart, fall from 4200 to 2640 and fade from 0.8 to 0.26 in
        // volume, each with its own seed.
        for (var i = 0; i < 7; i++)
        {
            score.Add(0.024f * i, new Noise(4200 - 260 * i)
            {
                Volume = 0.8f - 0.09f * i, Fade = 0.024f, Attack = 0.001f, Seed = (uint)i + 3,
            });
        }
        return score;
    }
}
