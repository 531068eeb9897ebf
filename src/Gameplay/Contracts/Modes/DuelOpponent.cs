using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The rival of a duel. A bot always plays, also behind the name of a real player.</summary>
public record struct DuelOpponent()
{
    public string DisplayName = "";

    /// <summary>Of a bot; a real player has an address instead.</summary>
    public Sprite? Avatar;
    public string AvatarUrl = "";
    public bool IsRealPlayer;

    /// <summary>Before power waves and cards.</summary>
    public float BotFixedDamagePerHit;
    public Sprite? CountryFlag;
    public int Rating;

    /// <summary>Without them the bot begins at the player's own levels.</summary>
    public bool HasBotLevels;
    public int BotDamageLevel, BotIncomeLevel;
}
