namespace Spindrift.Ads;

public sealed class AdPreloadSettings(GameParametersCollection block)
{
    /// <summary>A hang switches ads off on this device for good.</summary>
    public bool disableOnANR { get; } = block.GetBool("disableOnANR", false);

    public bool sequential { get; } = block.GetBool("sequential", false);

    /// <summary>No ads before the player has been in the lobby.</summary>
    public bool waitForLobby { get; } = block.GetBool("waitForLobby", false);
}
