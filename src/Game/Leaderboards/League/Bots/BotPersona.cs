namespace Spindrift.Leaderboards;

/// <summary>Who a bot is. Save data: names and order stay.</summary>
public sealed class BotPersona
{
    public string botId = "", name = "";

    /// <summary>Names of pictures, for <see cref="LeaderboardConfig"/>.</summary>
    public string countryFlag = "", avatar = "";
    public bool isVip;
    public ShowcaseLoadout showcaseLoadout = new();
}

/// <summary>What a bot seems to play with.</summary>
public sealed class ShowcaseLoadout
{
    public string ballSkin = "";
    public string[] boostCard = [];
    public float displayDps;
}
