namespace Spindrift.Gameplay;

/// <summary>The bar with the counters, as a run uses it.</summary>
public interface ILobbyBar
{
    /// <summary>Shows or hides the message that no more keys can be collected.</summary>
    void ShowMessage(bool show);
}
