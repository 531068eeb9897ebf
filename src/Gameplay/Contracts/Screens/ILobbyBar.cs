namespace Spindrift.Gameplay;

/// <summary>What a run tells the lobby's tab bar.</summary>
public interface ILobbyBar
{
    /// <summary>Shows or hides the message that no more keys can be collected.</summary>
    void ShowMessage(bool show);

    /// <summary>Draws the chapter view anew for the player's current level.</summary>
    void RefreshChapterFields();
}
