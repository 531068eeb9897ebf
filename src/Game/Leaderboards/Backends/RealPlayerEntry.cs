namespace Spindrift.Leaderboards;

/// <summary>A row of an online table. It is stored by the league and by the modes: names and order stay.</summary>
public sealed class RealPlayerEntry
{
    public string playerId = "", displayName = "", avatarUrl = "";

    /// <summary>Comes some time after the row.</summary>
    [NotStored] public Texture? avatarTexture;

    /// <summary>The name under which the <see cref="AvatarDiskCache"/> keeps the picture.</summary>
    public string avatarFile = "";
    public long score;
    public int rank;
    public bool isCurrentPlayer;

    /// <summary>Null until the picture is there.</summary>
    public Sprite? Portrait => avatarTexture is null ? null : field?.Texture == avatarTexture ? field : field = Sprite.Whole(avatarTexture);

    /// <summary>Fills <see cref="avatarTexture"/> with the round picture, from the disk if it is there.</summary>
    public void LoadAvatar(Action? done = null) => Resolver.Need<RemoteAvatarLoader>().Load(avatarUrl, picture =>
    {
        avatarTexture = picture?.Texture;
        done?.Invoke();
    }, roundMask: true);
}

public sealed class LeaderboardFetchResult
{
    /// <summary>The service was reached, and had at least one row.</summary>
    public bool success;
    public List<RealPlayerEntry> entries = [];

    /// <summary>0 when the service does not tell.</summary>
    public long weeklyResetUtc;

    public static LeaderboardFetchResult Failed() => new();
}
