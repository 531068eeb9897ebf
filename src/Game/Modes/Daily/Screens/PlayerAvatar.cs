using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>Shows the player's photo in a portrait, or the ball if there is none.</summary>
public static class PlayerAvatar
{
    public static Sprite? Photo() => Resolver.Find<LeaderboardManager>()?.PlayerAvatar;

    public static void ShowPlayer(AvatarView portrait) => Show(portrait, Photo());

    /// <summary>Shows a picture; for null the portrait draws the ball.</summary>
    public static void Show(AvatarView portrait, Sprite? picture) => portrait.SetSprite(picture);
}
