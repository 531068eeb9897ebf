using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>The portrait of one side of a duel, framed in its colour.</summary>
sealed class DuelPortrait
{
    readonly RemotePortrait _picture = new(new AvatarView());

    internal DuelPortrait(bool isRival, Box box) =>
        Object = _picture.View.Portrait(box, isRival ? DuelLevelManager.BotBaseTint : DuelLevelManager.PlayerTint);

    internal SceneObject Object { get; }

    /// <summary>The player's entry in the league.</summary>
    internal static LeaderboardEntry? Player => Resolver.Find<LeaderboardManager>()?.GetPlayerEntry();

    internal void ShowPlayer() => _picture.Show(Player?.avatar);

    internal void Show(Sprite picture) => _picture.Show(picture);

    internal void Show(DuelOpponent rival) =>
        _picture.Show(Fresh(rival.Avatar), rival.AvatarUrl, RemotePortrait.CreatureFor(rival.DisplayName));

    /// <summary>Loads the picture again if it was released with the scene in which the rival was chosen.</summary>
    static Sprite? Fresh(Sprite? picture) =>
        SeaPortraits.Names.FirstOrDefault(name => picture?.Name.StartsWith(name, StringComparison.Ordinal) == true) is { } creature
            ? SeaPortraits.Find(creature)
            : picture;
}
