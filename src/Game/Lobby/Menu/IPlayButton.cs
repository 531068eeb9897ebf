namespace Spindrift.Lobby;

/// <summary>The lobby's Play button, for popups that also start the game.</summary>
public interface IPlayButton : ISceneComponent
{
    /// <summary>Starts the player's current level.</summary>
    void HardClick();
}
