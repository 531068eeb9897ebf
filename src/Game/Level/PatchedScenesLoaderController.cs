using System.Globalization;
using Spindrift.PlayerData;

namespace Spindrift.Level;

/// <summary>Decides which level to play, and builds it once the scene is loaded.</summary>
public sealed class PatchedScenesLoaderController(
    ObsidiaInGameEntry entry, ObsidiaGlobalVariables stored, IGlobalVariables variables, IGlobalStatesController states)
    : IScenesLoaderController
{
    const string World = "W1";

    public bool IsLevelLoading => !entry.CanEnterInGame;

    public void LoadScene(string levelKey, bool force) => entry.EnterInGame(levelKey);

    /// <summary>
    /// Counts a campaign run, won or lost. Cards, offers and tutorials depend on this number; the next level to play depends on completed
    /// levels.
    /// </summary>
    public void SetNextLevel()
    {
        var number = variables.GetCampaignRunsCount() + 1;
        var key = string.Create(CultureInfo.InvariantCulture, $"LVL{number}");
        stored.Game.isRunStarted = false;
        variables.SetCommonWorldKeys(World, key, number, save: false);
        variables.SetCurrentLevel(key, save: true);
    }

    /// <summary>Builds the level requested in the lobby. If that fails, the player returns to the lobby.</summary>
    internal IEnumerator Build(LevelLoader loader)
    {
        var mode = entry.TakeLaunch();
        yield return loader.Run(Load());        // in a routine of its own, so that an exception does not end this one
        loader.IsBusy = false;
        if (mode?.HasLevel(loader) ?? loader.IsLoaded)
        {
            states.ShowBehaviourElements(BehaviourElements.Level);
            yield break;
        }
        mode?.NotifyLaunchFailed();
        while (IsLevelLoading) yield return null;       // until then the request below would be ignored
        states.ShowBehaviourElements(BehaviourElements.Lobby);

        IEnumerator Load()
        {
            yield return mode is null ? loader.LoadCampaign(entry.CurrentLevel) : mode.Load(loader);
        }
    }
}
