namespace Spindrift.Gameplay;

public interface IScenesLoaderController
{
    void LoadScene(string levelKey, bool force);

    /// <summary>Picks the next level and stores the choice.</summary>
    void SetNextLevel();

    bool IsLevelLoading { get; }
}
