namespace Spindrift.Leaderboards;

/// <summary>A row of an online table. The league and the modes store it, so names and order must stay.</summary>
public sealed class RealPlayerEntry
{
    public string playerId = "", displayName = "", avatarUrl = "";

    /// <summary>The player's picture, loaded some time after the row.</summary>
    [NotStored] public Texture? avatarTexture;

    /// <summary>The name under which the <see cref="AvatarDiskCache"/> keeps the picture.</summary>
    public string avatarFile = "";
    public long score;
    public int rank;
    public bool isCurrentPlayer;

    /// <summary>The player's picture as a sprite; null until it is loaded.</summary>
    public Sprite? Portrait => avatarTexture is null ? null : field?.Texture == avatarTexture ? field : field = Sprite.Whole(avatarTexture);

    /// <summary>Loads the round picture into <see cref="avatarTexture"/>, from disk if possible.</summary>
    public void LoadAvatar(Action? done = null) => Resolver.Need<RemoteAvatarLoader>().Load(avatarUrl, picture =>
    {
        avatarTexture = picture?.Texture;
        done?.Invoke();
    }, roundMask: true);
}

public sealed class LeaderboardFetchResult
{
    /// <summary>Whether the service answered with at least one row.</summary>
    public bool success;
    public List<RealPlayerEntry> entries = [];

    /// <summary>When the service's week resets; 0 if unknown.</summary>
    public long weeklyResetUtc;

    public static LeaderboardFetchResult Failed() => new();
}
