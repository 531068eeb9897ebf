namespace Spindrift.Ads;

public sealed class AdPreloadSettings(GameParametersCollection block)
{
    /// <summary>Whether ads are switched off for good on a device that has hung.</summary>
    public bool disableOnANR { get; } = block.GetBool("disableOnANR", false);

    public bool sequential { get; } = block.GetBool("sequential", false);

    /// <summary>Whether ads wait until the player has been in the lobby.</summary>
    public bool waitForLobby { get; } = block.GetBool("waitForLobby", false);
}
