using Spindrift.Engine;

namespace Spindrift.Gameplay;

public sealed class DuelOpponent
{
    public string DisplayName = "";
    public Sprite? Avatar;
    public string AvatarUrl = "";
    public bool IsRealPlayer;
    public float BotFixedDamagePerHit;
    public Sprite? CountryFlag;
    public int Rating;
    public bool HasBotLevels;
    public int BotDamageLevel, BotIncomeLevel;
}
