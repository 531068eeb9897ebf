/*
 * Answers each touch of a standing ring with a squash, a spring, a sound and an extra hit.
 * UpdateParametersValue passes the card's figures to the ball, which Ability.Init triggers at the
 * start. OnBounce takes the strength of its hit from the ball, not from the card.
 */
using Spindrift.Engine;
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Kit.Note;

namespace Spindrift.Gameplay;

/// <summary>Turns the ball into rubber: each ring squashes it, is struck a second time and throws it off faster.</summary>
public sealed class BounceAbility : Ability
{
    public static readonly AbilityRecord Record = new("Bounce", Icons.BounceCard, UpgradeOfferCardSlot.BALL)
    {
        Price = PerkPrice.Control,
        Make = static () =>
        {
            var spring = new SpringLook();
            return new("Bounce") { spring, new BounceAbility { Spring = spring } };
        },
        Sound = static () => new(0.35f, loudness: -24, room: 0.08f, echo: 0.4f)
        {
            { 0, new Tone(D4) { Bend = 2, BendTime = 0.14f, Fade = 0.28f, Attack = 0.006f } },
            { 0, new Tone(D4 * 2) { Volume = 0.3f, Bend = 2, BendTime = 0.14f, Fade = 0.16f, Attack = 0.006f } },
        },
    };

    static readonly AbilityFigure
        s_secondHit = Record.Basic("Second hit", PERCENT), s_topSpeed = Record.Special("Top speed", STATIC);

    const float Acceleration = 1, FasterBy = 1;

    public required SpringLook Spring;

    readonly List<BallLook> _pictures = [];

    public override void UpdateParametersValue()
    {
        Ball.UpdatePlayerBounceBonus(Value(s_secondHit));
        // Top speed is 0 while locked, which leaves FasterBy alone: 1, or 1.5 with a figure of
        // 0.5.
        Ball.UpdateBallSpeed(accelerate: true, Acceleration, FasterBy + Value(s_topSpeed));
        Spring.Side = Side;
    }

    public override void OnBounce(SceneObject other)
    {
        // A ring that is already broken counts as no touch, so it gets no effects and no extra
        // hit.
        if (Touched(other) is not { } ring) return;
        _pictures.Clear();
        Ball.Object.AllBelow(_pictures, inactive: false);
        foreach (var picture in _pictures) picture.Squash(Ball.Position);
        // Scales the ball's position to the ring's size: from (3, 4) and a scale of 10 to (6, 8).
        Spring.Leap(PointOn(ring, Ball.Position));
        Sound();
        // A bonus of 40 hits with 0.4 times the base damage; at 0 Strike does nothing. Last,
        // because the hit may end the run.
        Strike(ring, Ball.CardBounceDamageBonus / 100, Ball.Position);
    }
}
