using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>One of the two sides of a duel, in the rim of its colour.</summary>
sealed class DuelPortrait
{
    readonly RemotePortrait _picture = new(new AvatarView());

    internal DuelPortrait(bool isRival, Box box) =>
        Object = _picture.View.Portrait(box, isRival ? DuelLevelManager.BotBaseTint : DuelLevelManager.PlayerTint);

    internal SceneObject Object { get; }

    /// <summary>The player as the league shows them.</summary>
    internal static LeaderboardEntry? Player => Resolver.Find<LeaderboardManager>()?.GetPlayerEntry();

    internal void ShowPlayer() => _picture.Show(Player?.avatar);

    internal void Show(Sprite picture) => _picture.Show(picture);

    internal void Show(DuelOpponent rival) =>
        _picture.Show(Fresh(rival.Avatar), rival.AvatarUrl, RemotePortrait.CreatureFor(rival.DisplayName));

    /// <summary>A creature's picture may not have outlived the scene in which the rival was picked.</summary>
    static Sprite? Fresh(Sprite? picture) =>
        SeaPortraits.Names.FirstOrDefault(name => picture?.Name.StartsWith(name, StringComparison.Ordinal) == true) is { } creature
            ? SeaPortraits.Find(creature)
            : picture;
}
