namespace Spindrift.Gameplay;

/// <summary>What a run tells the bar of its counters.</summary>
public interface ILobbyBar
{
    /// <summary>Shows or hides the message that no more keys can be collected.</summary>
    void ShowMessage(bool show);
}
