using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// The base class of the cards' abilities: their figures, hits on rings, and effects that stay in the level when the ball flies on. A hit
/// may break the last ring and so end the run: then <see cref="CardAbility.Clear"/> has been called when the hit returns.
/// </summary>
public abstract class Ability : CardAbility
{
    readonly List<SceneObject> _left = [];
    readonly List<Ring> _near = [];

    /// <summary>Whether the ball is in play.</summary>
    protected bool IsPlayed => Object is { Active: true };

    protected IRingLevelOwner Level => Ball.Owner;

    /// <summary>The colour of the ball's side in a duel.</summary>
    protected Color? Side => Ball.DuelSideColor;

    public override void Init(PlayerController ball, OfferCard card)
    {
        base.Init(ball, card);
        if (Object.GetBelow<BallLook>(inactive: true) is { } picture && ball.m_baseImage.Live() is { } plain)
            (picture.Tint, picture.TrailTint) = (plain.Tint, plain.TrailTint);
        if (Side is { } side) DuelSideTint.Apply(Object, side);
        UpdateParametersValue();
    }

    /// <summary>
    /// Shows the ability on the ball. The plain ball is hidden then, so the first such ability brings a picture of the ball; the parts of
    /// others are drawn over it.
    /// </summary>
    public override void SetOrder(int order)
    {
        if (order == PlayerController.FirstSkinOrder) Object.Add(new SceneObject("Ball") { new BallLook { Order = 0 } });
        foreach (var part in Object.AllBelow<Drawable>(inactive: true)) part.Order += order;
    }

    /// <summary>A figure of the card as it stands now; 0 while it is locked.</summary>
    protected float Value(AbilityFigure figure) => Value(Card!, figure);

    protected static float Value(OfferCard card, AbilityFigure figure) => card.Value(figure.IsBasic, figure.Index);

    /// <summary>Hits a ring with a multiple of the ball's damage. It pays nothing, unless the ring breaks.</summary>
    /// <param name="from">Where the hit comes from: it lands on the nearest point of the ring.</param>
    /// <param name="counts">Whether the damage is added to what the card shows after the run.</param>
    protected void Strike(Ring ring, float multiplier, Vector3 from, bool counts = true)
    {
        if (ring.HP <= 0 || multiplier <= 0) return;
        var damage = Ball.BaseDamage * multiplier;
        if (ring.IsFrozen) damage *= 1 + Ball.FragilityBonus / 100;
        if (counts) Count((float)Math.Min(damage, ring.HP));
        ring.Hit(damage, from, PointOn(ring, from), player: false, crit: false, grantsExperience: false, Ball);
    }

    /// <summary>Adds to the result that the card shows after the run.</summary>
    protected void Count(float achieved) => Card!.cardEffectivenessValue += achieved;

    /// <summary>The ring that the ball has touched, or null for anything else and for a broken ring.</summary>
    protected static Ring? Touched(SceneObject other) => other.Tag == "Ring" && other.Get<Ring>() is { HP: > 0 } ring ? ring : null;

    /// <summary>The innermost ring that still stands; null without any.</summary>
    protected Ring? CurrentRing() => Level.Rings.FirstStanding() is >= 0 and var i ? Level.Rings[i] : null;

    /// <summary>The rings within the radius around the ball. The next call reuses the list.</summary>
    protected List<Ring> RingsNear(float radius)
    {
        _near.Clear();
        for (var i = 0; Level.OverlapCircleOne(Ball.Position, radius, i, out i) is { } ring; i++) _near.Add(ring);
        return _near;
    }

    /// <summary>The number of standing rings that are at most this much wider than the current one.</summary>
    protected int RingsWithin(float reach)
    {
        var (count, first) = (0, 0f);
        foreach (var ring in Level.Rings)
        {
            if (ring.HP <= 0) continue;
            if (count == 0) first = ring.Scale;
            if (ring.Scale - first <= reach) count++;
        }
        return count;
    }

    /// <summary>
    /// The direction from the middle of the rings to the ball, or the ball's direction of flight when it is in the middle.
    /// </summary>
    protected Vector3 Outwards()
    {
        var way = Ball.Position.Length() > 0.3f ? Ball.Position : Ball.Velocity;
        return way.LengthSquared() < 1e-6f ? Vector3.UnitY : Vector3.Normalize(way with { Z = 0 });
    }

    protected static Vector3 PointOn(Ring ring, Vector3 near)
    {
        var length = near.Length();
        return length < 1e-4f ? new Vector3(0, ring.Scale, 0) : near * (ring.Scale / length);
    }

    /// <summary>Rounds at random: 2.3 becomes 3 in 30 % of all cases, otherwise 2.</summary>
    protected static int Whole(float number) => (int)number + (Dice.Chance(number - MathF.Floor(number)) ? 1 : 0);

    /// <summary>Puts an effect into the level, where it does not move with the ball. It is removed together with the ability.</summary>
    protected T Leave<T>(T effect) where T : Component
    {
        var home = new SceneObject(effect.GetType().Name) { effect };
        _left.Add(home);
        Level.Root.Add(home);
        return effect;
    }

    protected void Sound() =>
        Guarded.On(Resolver.Find<IAudioSystem>(), CardId, static (audio, card) => audio.PlaySFX(RunSounds.FirstAbility + card));

    protected static void Vibrate(VibrationPresetType preset) =>
        Guarded.On(Resolver.Find<IVibrationSystem>(), preset, static (vibration, preset) => vibration.PlayVibration(preset));

    /// <summary>Ends all effects of the ability, whatever the reason for its removal.</summary>
    protected override void Disable() => Clear();

    protected override void Destroyed()
    {
        foreach (var effect in _left) effect.Destroy();
    }
}
