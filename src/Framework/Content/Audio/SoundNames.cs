namespace Spindrift.Framework;

/// <summary>Names of the sounds available in every scene, for <see cref="SoundController.Play"/>.</summary>
public static class SoundNames
{
    /// <summary>The sound of a button. Every control plays it by itself when touched.</summary>
    public const string ButtonClick = "ButtonClick";

    public const string PopupShow = "popupShow", PopupClose = "popupClose";

    /// <summary>The sounds of a reward being shown, and being collected.</summary>
    public const string Reward = "Reward", BoosterReceived = "BoosterReceived";

    public const string CurtainOpen = "curtainOpen", CurtainClose = "curtainClose";

    /// <summary>The sounds of a tutorial's dark overlay closing in on one object, and opening again.</summary>
    public const string CircleBlackOutOpen = "CircleBlackOutOpen", CircleBlackOutClose = "CircleBlackOutClose";
}
