namespace Spindrift.Leaderboards;

/// <summary>A row of the table. Its pictures are fetched when they are asked for, so a table that nobody sees loads none.</summary>
public sealed class LeaderboardEntry
{
    public bool isPlayer;

    /// <summary>A live row of the online board.</summary>
    public bool isRealPlayer;
    public bool isVip;
    public string displayName = "", avatarUrl = "";

    /// <summary>A real player's own id; empty for the player.</summary>
    public string botId = "";
    public int currentRp, rank;
    public long tieBreakerTs;

    internal Func<Sprite?>? Avatar, Flag;
    internal Func<ShowcaseLoadoutView>? Loadout;

    public Sprite? avatar => Avatar?.Invoke();

    public Sprite? countryFlag => Flag?.Invoke();

    /// <summary>Only bots have one.</summary>
    public ShowcaseLoadoutView? showcaseLoadout => field ??= Loadout?.Invoke();
}

/// <summary>What a bot plays with, as pictures. Their names are those of the icons.</summary>
public sealed class ShowcaseLoadoutView(ShowcaseLoadout data, LeaderboardConfig config)
{
    public readonly Sprite? ballSkin = config.GetBallSkinSprite(data.ballSkin);
    public readonly Sprite?[] boostCard = [.. data.boostCard.Select(config.GetBoostCardSprite)];
    public readonly float displayDps = data.displayDps;
}
