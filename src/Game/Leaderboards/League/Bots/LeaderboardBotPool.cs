namespace Spindrift.Leaderboards;

/// <summary>All bots of the league, the modes' tables and the duel, with their pictures.</summary>
public sealed class LeaderboardBotPool : SettingsAsset
{
    public const string ResourceName = "LeaderboardBotPool";

    public List<BotPersona> personas = [];

    /// <summary>Pictures by name. Flags are named by their two-letter country code.</summary>
    public PictureShelf? avatarSprites, flagSprites, ballSkins, boostCards;

    /// <summary>Searched before <see cref="boostCards"/>.</summary>
    public PictureShelf? defaultBoostCards;
}

/// <summary>Pictures by name, each loaded when first requested.</summary>
public sealed record PictureShelf(IReadOnlyList<string> Names, Func<string, Sprite?> Fetch);
