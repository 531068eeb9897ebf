/*
 * Passes the card's cash bonuses to the ball and marks each hit on a ring with coins and a sound.
 * UpdateParametersValue hands over the values, while OnBounce adds the extra cash to the tally and
 * emits the coins. Make puts the same particle system into the scene object and into Coins, so
 * what OnBounce emits appears in the scene.
 */
using Spindrift.Engine;
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Gameplay;

/// <summary>Makes hits pay more cash. Coins jump out of the ring that was hit.</summary>
public sealed class IncomeAbility : Ability
{
    public static readonly AbilityRecord Record = new("Income", Icons.IncomeCard, UpgradeOfferCardSlot.NONE)
    {
        Price = PerkPrice.Stats,
        Make = static () =>
        {
            var coins = new ParticleSystem
            {
                Picture = Icons.Coin, MostParticles = 24, Order = BehindBall,
                StartLifetime = (0.5f, 0.8f), StartSpeed = (8, 18), StartSize = (1.6f, 2.1f), StartAngle = (-40, 40), Gravity = 45,
                SizeOverLifetime = Curve.Through((0, 0.4f), (0.25f, 1), (0.8f, 1), (1, 0)),
            };
            return new("Income") { coins, new IncomeAbility { Coins = coins } };
        },
        Sound = static () => new(0.25f, loudness: -29, room: 0.06f, echo: 0.3f)
        {
            { 0, Chime(D7, 0.6f, fade: 0.1f) with { Side = -0.3f } },
            { 0.05f, Chime(A6, fade: 0.16f) with { Side = 0.3f } },
        },
    };

    static readonly AbilityFigure
        s_hitCash = Record.Basic("Cash per hit", PERCENT),
        s_ringCash = Record.Special("Cash per ring", STATIC), s_ringCoins = Record.Special("Coins per ring", STATIC);

    /// <summary>Percent of additional cash for each coin that is shown.</summary>
    const float PercentOfCoin = 20;

    /// <summary>
    /// Four bursts of six fill the 24 particles that the system in Record allows.
    /// </summary>
    const int MostCoins = 6, MostInTightRing = 2;

    /// <summary>Above the rings, but never over the ball.</summary>
    const int BehindBall = 1;

    public required ParticleSystem Coins;

    public override void UpdateParametersValue() => Ball.UpdatePlayerIncomeBonus(Value(s_hitCash), Value(s_ringCash), Value(s_ringCoins));

    public override void OnBounce(SceneObject other)
    {
        if (Touched(other) is not { } ring) return;
        // With an income of 5 and a bonus of 40 percent, the tally grows by 2. A bot's hits show
        // coins but are not tallied.
        if (!Ball.IsDuelBot) Count(GameManager.s_incomeCash * Value(s_hitCash) / 100);
        // A bonus of 10 percent still shows one coin and 60 percent shows 3; 200 percent would
        // make 10 but is held to 6, or to 2 among tight rings.
        var count = Math.Clamp((int)(Value(s_hitCash) / PercentOfCoin), 1, Level.Rings.IsTight(out _) ? MostInTightRing : MostCoins);
        Coins.Emit(new EmitParams { Position = PointOn(ring, Ball.Position), StartColor = Side }, count);
        Sound();
    }
}
