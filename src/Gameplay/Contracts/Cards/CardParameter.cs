namespace Spindrift.Gameplay;

/// <summary>One figure of a card, such as its damage. Without a name the card has no such figure.</summary>
public sealed class CardParameter
{
    /// <summary>The seconds below which upgrades shorten no time: no ability acts more often than once in them.</summary>
    public const float ShortestTime = 1;

    /// <summary>The weight of a card level in the collection, compared with an upgrade during a run.</summary>
    const float UpgradesOfLevel = 0.25f;

    public ParameterType parameterType;
    public string name = "", description = "";
    public float initialValue, upgradeValue;
    public ValueChangeType changeType;

    /// <summary>The card level, from 1 as shown to players, at which a special parameter begins to count.</summary>
    public int lockLevel;

    /// <summary>Works out the time below which upgrades do not shorten this one, if that depends on the card's other parameters.</summary>
    public Func<OfferCard, float>? notBelow;

    public bool Exists => name != "";

    /// <param name="cardLevel">The stored level, from 0.</param>
    /// <param name="upgrades">Upgrades taken during the run.</param>
    /// <param name="shortest">The seconds below which upgrades shorten no time.</param>
    public float Value(int cardLevel, float upgrades, float shortest = ShortestTime)
    {
        var change = upgradeValue * (UpgradesOfLevel * cardLevel + upgrades);
        return changeType == ValueChangeType.SUBSTRACT ? MathF.Max(Least(shortest), initialValue - change) : initialValue + change;
    }

    /// <summary>Whether another upgrade would change the value.</summary>
    public bool CanImprove(int cardLevel, float upgrades, float shortest = ShortestTime) =>
        changeType != ValueChangeType.SUBSTRACT || Value(cardLevel, upgrades, shortest) > Least(shortest);

    float Least(float shortest) => parameterType == ParameterType.TIME ? shortest : float.NegativeInfinity;
}

/// <summary>The unit shown behind a parameter's value.</summary>
public enum ParameterType
{
    STATIC = 0,
    PERCENT = 1,
    TIME = 2,
    DAMAGE_MULTIPLY = 3,
    DAMAGE_PER_SEC = 4,
}

public enum ValueChangeType
{
    ADD = 0,
    SUBSTRACT = 1,
}
