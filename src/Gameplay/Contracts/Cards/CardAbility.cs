using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>What a card lets the ball do. The ball carries one for each card that was taken.</summary>
public abstract class CardAbility : Component
{
    public int CardId => Card?.cardConfig.cardID ?? -1;

    public OfferCard? Card { get; private set; }

    protected PlayerController Ball { get; private set; } = null!;

    /// <summary>Once, right after the ability was put below the ball.</summary>
    public virtual void Init(PlayerController ball, OfferCard card)
    {
        Ball = ball;
        Card = card;
    }

    /// <summary>Every frame.</summary>
    public virtual void OnUpdate() { }

    /// <summary>On every contact of the ball, with whatever it touched.</summary>
    public virtual void OnBounce(SceneObject other) { }

    /// <summary>The ball is shown or hidden: effects under way end.</summary>
    public virtual void Clear() { }

    /// <summary>The card was upgraded.</summary>
    public virtual void UpdateParametersValue() { }

    /// <summary>Damage a second.</summary>
    public virtual float CalculateDPS() => 0;

    /// <summary>Counts what the ability has brought; only the learning ability does.</summary>
    public virtual void AccumulationEffectiveValue(float amount) { }

    public virtual void SetOrder(int order) { }
}
