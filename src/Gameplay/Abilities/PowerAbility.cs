/*
 * Raises the ball's damage and its critical hits, and lets a corona flare at each hit on a ring.
 * UpdateParametersValue hands the values to the ball and sets the corona's strength. OnBounce
 * deals no damage; it tallies the card's share and flares the corona that Make also placed in the
 * scene object.
 */
using Spindrift.Engine;
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Gameplay;

/// <summary>Makes the ball hit harder. Rays of light around it flare up with every hit.</summary>
public sealed class PowerAbility : Ability
{
    public static readonly AbilityRecord Record = new("Power", Icons.PowerCard, UpgradeOfferCardSlot.NONE)
    {
        Price = PerkPrice.Stats,
        Make = static () =>
        {
            var corona = new CoronaLook();
            return new("Power") { corona, new PowerAbility { Corona = corona } };
        },
        Sound = static () => new(0.3f, loudness: -25, room: 0.06f, echo: 0.3f)
        {
            { 0, new Tone(D2) { Volume = 1.2f, Fade = 0.2f, Attack = 0.004f, Bend = 0.7f } },
            { 0, Wood(D3, 0.6f) },
            { 0, Wood(D5, 0.8f, fade: 0.07f) },
        },
    };

    static readonly AbilityFigure
        s_damage = Record.Basic("Damage", PERCENT),
        s_critChance = Record.Special("Critical chance", PERCENT), s_critDamage = Record.Special("Critical damage", PERCENT);

    /// <summary>The radius of a ring from which on there is room for the whole rays.</summary>
    const float WideRing = 4;

    public required CoronaLook Corona;

    public override void UpdateParametersValue()
    {
        Ball.UpdatePlayerPowerBonus(Value(s_damage), Value(s_critChance), Value(s_critDamage));
        Corona.Strength = 1 + Value(s_damage) / 100;
        Corona.Side = Side;
    }

    public override void OnBounce(SceneObject other)
    {
        if (Touched(other) is not { } ring) return;
        // The share that the card adds, taking BaseDamage as already raised by it: 150 at 50
        // percent gives 150 * 50 / 150 = 50. Critical hits do not enter into it.
        Count(Ball.BaseDamage * Value(s_damage) / (100 + Value(s_damage)));
        // A ring of radius 2 leaves half the room; from radius 4 on, the value stays at 1.
        Corona.Room = MathF.Min(1, ring.Scale / WideRing);
        Corona.Flare();
        Sound();
    }
}
