namespace Spindrift.Leaderboards;

/// <summary>A row of the league's table. Its pictures are loaded only when requested.</summary>
public sealed class LeaderboardEntry
{
    public bool isPlayer;

    /// <summary>Whether this is a live row of the online board.</summary>
    public bool isRealPlayer;
    public bool isVip;
    public string displayName = "", avatarUrl = "";

    /// <summary>A bot's id, or a real player's own; empty for the player.</summary>
    public string botId = "";
    public int currentRp, rank;
    public long tieBreakerTs;

    internal Func<Sprite?>? Avatar, Flag;
    internal Func<ShowcaseLoadoutView>? Loadout;

    public Sprite? avatar => Avatar?.Invoke();

    public Sprite? countryFlag => Flag?.Invoke();

    /// <summary>The bot's equipment as pictures; null for real players.</summary>
    public ShowcaseLoadoutView? showcaseLoadout => field ??= Loadout?.Invoke();
}

/// <summary>A bot's equipment as pictures, named like the icons.</summary>
public sealed class ShowcaseLoadoutView(ShowcaseLoadout data, LeaderboardConfig config)
{
    public readonly Sprite? ballSkin = config.GetBallSkinSprite(data.ballSkin);
    public readonly Sprite?[] boostCard = [.. data.boostCard.Select(config.GetBoostCardSprite)];
    public readonly float displayDps = data.displayDps;
}
