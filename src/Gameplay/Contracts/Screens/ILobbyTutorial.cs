namespace Spindrift.Gameplay;

public interface ILobbyTutorial
{
    bool IsActive { get; }

    /// <summary>Shows a tutorial if one is due. Returns whether one is active now.</summary>
    bool TryToShow();

    IBoolStatus TutorialsCompleted { get; }
}
