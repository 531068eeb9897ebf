namespace Spindrift.Lobby;

/// <summary>The lobby's Play, for popups that have one of their own.</summary>
public interface IPlayButton : ISceneComponent
{
    /// <summary>Starts the player's own level.</summary>
    void HardClick();
}
