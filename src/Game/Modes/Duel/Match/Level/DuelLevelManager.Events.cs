namespace Spindrift.Modes;

/// <summary>Events of a duel. They are static, so listeners remain subscribed for all duels.</summary>
public sealed partial class DuelLevelManager
{
    sealed class Listeners
    {
        public Action? Constructed, Abandoned, OfferAvailable;
        public Action<DuelResult>? Resolved;
        public Action<float, float>? ScoreChanged;
        public Action<OfferCard>? BotAbilityGranted, BotPerkApplied;
    }

    /// <summary>Raised when the level is built and the duel begins.</summary>
    public static event Action OnConstructed
    {
        add => Heard.Constructed += value;
        remove => Heard.Constructed -= value;
    }

    /// <summary>Raised once when a duel is decided. The level may be inactive already when the later listeners are called.</summary>
    public static event Action<DuelResult> OnResolved
    {
        add => Heard.Resolved += value;
        remove => Heard.Resolved -= value;
    }

    /// <summary>Raised when the scene ends before the duel was decided.</summary>
    public static event Action OnAbandoned
    {
        add => Heard.Abandoned += value;
        remove => Heard.Abandoned -= value;
    }

    /// <summary>Raised with the player's and the rival's points.</summary>
    public static event Action<float, float> OnScoreChanged
    {
        add => Heard.ScoreChanged += value;
        remove => Heard.ScoreChanged -= value;
    }

    /// <summary>Raised when the player may choose a card.</summary>
    public static event Action OnOfferAvailable
    {
        add => Heard.OfferAvailable += value;
        remove => Heard.OfferAvailable -= value;
    }

    /// <summary>Raised when the rival receives a card that it did not have.</summary>
    public static event Action<OfferCard> OnBotAbilityGranted
    {
        add => Heard.BotAbilityGranted += value;
        remove => Heard.BotAbilityGranted -= value;
    }

    /// <summary>Raised when the rival receives a card or upgrades one.</summary>
    public static event Action<OfferCard> OnBotPerkApplied
    {
        add => Heard.BotPerkApplied += value;
        remove => Heard.BotPerkApplied -= value;
    }

    static Listeners Heard => Game.Shared<Listeners>();
}
