namespace Spindrift.Gameplay;

public interface ILobbyTutorial
{
    bool IsActive { get; }

    /// <summary>Whether a tutorial is active now.</summary>
    bool TryToShow();

    IBoolStatus TutorialsCompleted { get; }
}
