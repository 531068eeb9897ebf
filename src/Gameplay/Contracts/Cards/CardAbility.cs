using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The ability that a card gives the ball. The ball carries one for each card that was taken.</summary>
public abstract class CardAbility : Component
{
    public int CardId => Card?.cardConfig.cardID ?? -1;

    public OfferCard? Card { get; private set; }

    protected PlayerController Ball { get; private set; } = null!;

    /// <summary>Called once, right after the ability was put below the ball.</summary>
    public virtual void Init(PlayerController ball, OfferCard card)
    {
        Ball = ball;
        Card = card;
    }

    /// <summary>Called every frame.</summary>
    public virtual void OnUpdate() { }

    /// <summary>Called on every contact of the ball, whatever it touched.</summary>
    public virtual void OnBounce(SceneObject other) { }

    /// <summary>Ends effects under way. Called when the ball is shown or hidden.</summary>
    public virtual void Clear() { }

    /// <summary>Works out the ability's values anew after the card was upgraded.</summary>
    public virtual void UpdateParametersValue() { }

    /// <summary>The damage that the ability deals per second.</summary>
    public virtual float CalculateDPS() => 0;

    /// <summary>Adds to the ability's result in the run. Only the learning ability does so.</summary>
    public virtual void AccumulationEffectiveValue(float amount) { }

    public virtual void SetOrder(int order) { }
}
