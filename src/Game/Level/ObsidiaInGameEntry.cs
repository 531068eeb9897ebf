using System.Globalization;

namespace Spindrift.Level;

/// <summary>
/// Enters levels. A key is a level's index as text, starting at "0"; any other key selects the player's next level. From here on the level
/// itself is passed, not its key.
/// </summary>
public sealed class ObsidiaInGameEntry(SimpleLevelManager levels, LobbyToInGamePasser passer, SceneLoaderManager scenes)
    : IInGameEntry, IGameSceneLoader
{
    /// <summary>Key for the player's next level. Modes also enter with it.</summary>
    public const string OwnLevelKey = "-1";

    /// <summary>The game modes. A run without an entry here is a campaign run.</summary>
    public Dictionary<InGameScenario, IModeLaunch> Modes { get; } = [];

    public bool CanEnterInGame => !scenes.sceneLoading;

    public int CurrentLevelNumber => CurrentLevel.LevelNumber;

    /// <summary>The level that was entered last, or the player's next level.</summary>
    internal LevelModel CurrentLevel => passer.InGameModel ?? OwnLevel;

    /// <summary>The player's next level, or the last one if all are completed.</summary>
    LevelModel OwnLevel => levels.GetLastAvailableLevel() ?? levels.Levels[^1];

    public bool EnterInGame(string levelKey)
    {
        if (!CanEnterInGame)
        {
            Log.Warning($"ObsidiaInGameEntry: EnterInGame('{levelKey}') ignored — scene loading in progress");
            TakeLaunch()?.NotifyLaunchFailed();
            return false;
        }
        ChooseLevel(levelKey);
        return scenes.LoadScene(InGameContext.Name, 0, LevelIsBuilt());
    }

    void IGameSceneLoader.AddLoadingAsyncAction(Func<IEnumerator> action) { }

    void IGameSceneLoader.AddGoBackAction(Func<IEnumerator> action) { }

    internal void ChooseLevel(string levelKey) => passer.InGameModel =
        int.TryParse(levelKey, NumberStyles.None, CultureInfo.InvariantCulture, out var index) && index < levels.Levels.Count
            ? levels.GetLevel(index)
            : OwnLevel;

    internal IModeLaunch? TakeLaunch() => Modes.GetValueOrDefault(passer.TakeScenario());

    /// <summary>Discards the launch of the mode. Otherwise the next campaign run would be played in that mode.</summary>
    internal void OnSceneLoadFailed(string scene)
    {
        if (scene == InGameContext.Name) TakeLaunch()?.NotifyLaunchFailed();
    }

    static IEnumerator LevelIsBuilt()
    {
        while (S.DI<LevelLoader>() is { IsBusy: true }) yield return null;
    }
}
