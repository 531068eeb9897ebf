using System.Globalization;
using Spindrift.PlayerData;

namespace Spindrift.Level;

/// <summary>Decides which level is played, and has it built once its scene is there.</summary>
public sealed class PatchedScenesLoaderController(
    ObsidiaInGameEntry entry, ObsidiaGlobalVariables stored, IGlobalVariables variables, IGlobalStatesController states)
    : IScenesLoaderController
{
    const string World = "W1";

    public bool IsLevelLoading => !entry.CanEnterInGame;

    public void LoadScene(string levelKey, bool force) => entry.EnterInGame(levelKey);

    /// <summary>
    /// Counts a campaign run, whether it was won or lost: cards, offers and tutorials go by this number, the level that is played
    /// by what was completed.
    /// </summary>
    public void SetNextLevel()
    {
        var number = variables.GetCampaignRunsCount() + 1;
        var key = string.Create(CultureInfo.InvariantCulture, $"LVL{number}");
        stored.Game.isRunStarted = false;
        variables.SetCommonWorldKeys(World, key, number, save: false);
        variables.SetCurrentLevel(key, save: true);
    }

    /// <summary>Builds what the lobby asked for. Without a level the player goes back there.</summary>
    internal IEnumerator Build(LevelLoader loader)
    {
        var mode = entry.TakeLaunch();
        yield return loader.Run(Load());        // by itself, so that what it throws ends nothing else
        loader.IsBusy = false;
        if (mode?.HasLevel(loader) ?? loader.IsLoaded)
        {
            states.ShowBehaviourElements(BehaviourElements.Level);
            yield break;
        }
        mode?.NotifyLaunchFailed();
        while (IsLevelLoading) yield return null;       // until then nobody would hear of it
        states.ShowBehaviourElements(BehaviourElements.Lobby);

        IEnumerator Load()
        {
            yield return mode is null ? loader.LoadCampaign(entry.CurrentLevel) : mode.Load(loader);
        }
    }
}
