using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The rival in a duel. It is always played by a bot, even when it bears the name of a real player.</summary>
public record struct DuelOpponent()
{
    public string DisplayName = "";

    /// <summary>The picture of a bot. A real player has an address instead.</summary>
    public Sprite? Avatar;
    public string AvatarUrl = "";
    public bool IsRealPlayer;

    /// <summary>The bot's damage per hit, before power waves and cards.</summary>
    public float BotFixedDamagePerHit;
    public Sprite? CountryFlag;
    public int Rating;

    /// <summary>Whether the bot has upgrade levels of its own. Otherwise it begins at the player's.</summary>
    public bool HasBotLevels;
    public int BotDamageLevel, BotIncomeLevel;
}
