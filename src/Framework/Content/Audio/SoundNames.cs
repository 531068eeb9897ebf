namespace Spindrift.Framework;

/// <summary>The sounds that are there in every scene, for <see cref="SoundController.Play"/>.</summary>
public static class SoundNames
{
    /// <summary>Every control sounds it by itself, as the finger comes down.</summary>
    public const string ButtonClick = "ButtonClick";

    public const string PopupShow = "popupShow", PopupClose = "popupClose";

    /// <summary>A reward is shown, and has been taken.</summary>
    public const string Reward = "Reward", BoosterReceived = "BoosterReceived";

    public const string CurtainOpen = "curtainOpen", CurtainClose = "curtainClose";

    /// <summary>The dark draws in around one thing, and lets go of it.</summary>
    public const string CircleBlackOutOpen = "CircleBlackOutOpen", CircleBlackOutClose = "CircleBlackOutClose";
}
