namespace Spindrift.Engagement;

/// <summary>The studio's settings for when to ask players for a rating. Without them, players are not asked.</summary>
public sealed class RateUsSettings(GameParametersCollection block)
{
    public const int GOOD_RATING = 4;

    public const string NO_RATING_COOLDOWN_DAYS = "NoRatingCooldownDays", LOW_RATING_COOLDOWN_DAYS = "LowRatingCooldownDays",
        NEVER_ASK_FROM_SHOW = "NeverAskFromShow";

    public static GameParametersCollection Block => Resolver.Need<GameParameters>().Data[RatePopupScenarioItem.RATE_SERVER_SETTINGS];

    public bool Enabled { get; } = block.GetBool(ApplicationHelper.PlatformName, false);

    /// <summary>The number of campaign runs before the player is first asked.</summary>
    public int MinAttempt { get; } = block.GetInt(RatePopupScenarioItem.REMOTE_CONDITION, 6);

    public bool AlwaysGoToStore { get; } = block.GetBool(RatePopupScenarioItem.ALWAYS_GO_TOSTORE_KEY, false);

    public double NoRatingCooldownDays { get; } = block.GetFloat(NO_RATING_COOLDOWN_DAYS, 2);

    public double LowRatingCooldownDays { get; } = block.GetFloat(LOW_RATING_COOLDOWN_DAYS, 7);

    /// <summary>The number of the request from which on the player can refuse permanently.</summary>
    public int NeverAskFromShow { get; } = block.GetInt(NEVER_ASK_FROM_SHOW, RatePopupScenarioItem.SHOW_NEVER_ASK_FROM);

    public bool LeadsToStore(int stars) => stars >= GOOD_RATING || AlwaysGoToStore;
}
