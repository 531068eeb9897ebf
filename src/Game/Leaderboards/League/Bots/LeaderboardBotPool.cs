namespace Spindrift.Leaderboards;

/// <summary>Everybody who can be a bot, in the league, the modes' tables and the duel, and their pictures.</summary>
public sealed class LeaderboardBotPool : SettingsAsset
{
    public const string ResourceName = "LeaderboardBotPool";

    public List<BotPersona> personas = [];

    /// <summary>Flags go by the two letters of their country.</summary>
    public PictureShelf? avatarSprites, flagSprites, ballSkins, boostCards;

    /// <summary>Searched before <see cref="boostCards"/>.</summary>
    public PictureShelf? defaultBoostCards;
}

/// <summary>Pictures by name, of which none is loaded before it is wanted.</summary>
public sealed record PictureShelf(IReadOnlyList<string> Names, Func<string, Sprite?> Fetch);
