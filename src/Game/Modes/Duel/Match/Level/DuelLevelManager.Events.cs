namespace Spindrift.Modes;

/// <summary>What a duel tells. Listeners stay from one duel to the next.</summary>
public sealed partial class DuelLevelManager
{
    sealed class Listeners
    {
        public Action? Constructed, Abandoned, OfferAvailable;
        public Action<DuelResult>? Resolved;
        public Action<float, float>? ScoreChanged;
        public Action<OfferCard>? BotAbilityGranted, BotPerkApplied;
    }

    /// <summary>The level stands, and the duel begins.</summary>
    public static event Action OnConstructed
    {
        add => Heard.Constructed += value;
        remove => Heard.Constructed -= value;
    }

    /// <summary>Once for each duel. The first listener switches the level off: the others must not need it.</summary>
    public static event Action<DuelResult> OnResolved
    {
        add => Heard.Resolved += value;
        remove => Heard.Resolved -= value;
    }

    /// <summary>Its scene has ended before it was resolved.</summary>
    public static event Action OnAbandoned
    {
        add => Heard.Abandoned += value;
        remove => Heard.Abandoned -= value;
    }

    /// <summary>The player's points and the rival's.</summary>
    public static event Action<float, float> OnScoreChanged
    {
        add => Heard.ScoreChanged += value;
        remove => Heard.ScoreChanged -= value;
    }

    /// <summary>The player is to choose a card.</summary>
    public static event Action OnOfferAvailable
    {
        add => Heard.OfferAvailable += value;
        remove => Heard.OfferAvailable -= value;
    }

    /// <summary>The rival has a card that it did not have.</summary>
    public static event Action<OfferCard> OnBotAbilityGranted
    {
        add => Heard.BotAbilityGranted += value;
        remove => Heard.BotAbilityGranted -= value;
    }

    /// <summary>The rival has a new card, or has upgraded one.</summary>
    public static event Action<OfferCard> OnBotPerkApplied
    {
        add => Heard.BotPerkApplied += value;
        remove => Heard.BotPerkApplied -= value;
    }

    static Listeners Heard => Game.Shared<Listeners>();
}
