using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>The player in a portrait: their photo, else the ball.</summary>
public static class PlayerAvatar
{
    public static Sprite? Photo() => Resolver.Find<LeaderboardManager>()?.PlayerAvatar;

    public static void ShowPlayer(AvatarView portrait) => Show(portrait, Photo());

    /// <summary>A portrait without a picture draws the ball.</summary>
    public static void Show(AvatarView portrait, Sprite? picture) => portrait.SetSprite(picture);
}
