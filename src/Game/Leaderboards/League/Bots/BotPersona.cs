namespace Spindrift.Leaderboards;

/// <summary>A bot's name and looks. Save data: names and order stay.</summary>
public sealed class BotPersona
{
    public string botId = "", name = "";

    /// <summary>Names of pictures in the <see cref="LeaderboardConfig"/>.</summary>
    public string countryFlag = "", avatar = "";
    public bool isVip;
    public ShowcaseLoadout showcaseLoadout = new();
}

/// <summary>The ball, cards and damage shown in a bot's profile.</summary>
public sealed class ShowcaseLoadout
{
    public string ballSkin = "";
    public string[] boostCard = [];
    public float displayDps;
}
