using System.Globalization;

namespace Spindrift.Level;

/// <summary>
/// Leads into a level. Keys are the level's index from 0 as text; anything else is the player's own level. Behind this door the level
/// itself is handed on, not its key.
/// </summary>
public sealed class ObsidiaInGameEntry(SimpleLevelManager levels, LobbyToInGamePasser passer, SceneLoaderManager scenes)
    : IInGameEntry, IGameSceneLoader
{
    /// <summary>The player's own level, for callers who have none in mind. Modes enter with it too.</summary>
    public const string OwnLevelKey = "-1";

    /// <summary>The modes that take part; without an entry a run is one of the campaign.</summary>
    public Dictionary<InGameScenario, IModeLaunch> Modes { get; } = [];

    public bool CanEnterInGame => !scenes.sceneLoading;

    public int CurrentLevelNumber => CurrentLevel.LevelNumber;

    /// <summary>The level that was entered last, or the player's own before the first.</summary>
    internal LevelModel CurrentLevel => passer.InGameModel ?? OwnLevel;

    /// <summary>Whoever has completed them all plays the last one again.</summary>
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

    /// <summary>A launch that stayed would turn the next run of the campaign into one of its mode.</summary>
    internal void OnSceneLoadFailed(string scene)
    {
        if (scene == InGameContext.Name) TakeLaunch()?.NotifyLaunchFailed();
    }

    static IEnumerator LevelIsBuilt()
    {
        while (S.DI<LevelLoader>() is { IsBusy: true }) yield return null;
    }
}
