using System.Globalization;
using Spindrift.Campaign;

namespace Spindrift.Level;

/// <summary>Leads into a level. Keys are the level's index from 0 as text; "-1", or anything else, is the player's own level.</summary>
public sealed class ObsidiaInGameEntry(CampaignLevels levels, LobbyToInGamePasser passer) : IInGameEntry
{
    SceneLoad? _load;

    /// <summary>The modes that take part; without an entry a run is one of the campaign.</summary>
    public Dictionary<InGameScenario, IModeLaunch> Modes { get; } = [];

    public bool CanEnterInGame => _load is null || _load.IsDone;

    /// <summary>Of the level that was entered, or the one that the player has come to.</summary>
    public int CurrentLevelNumber => (passer.InGameModel ?? levels.GetLevel(-1)).LevelNumber;

    public bool EnterInGame(string levelKey)
    {
        if (!CanEnterInGame)
        {
            Log.Warning($"ObsidiaInGameEntry: EnterInGame('{levelKey}') ignored — scene loading in progress");
            TakeLaunch()?.NotifyLaunchFailed();
            return false;
        }
        ChooseLevel(levelKey);
        _load = Game.Current.Scenes.Load(InGameContext.Name);
        return true;
    }

    internal void ChooseLevel(string levelKey) => passer.InGameModel =
        levels.GetLevel(int.TryParse(levelKey, NumberStyles.None, CultureInfo.InvariantCulture, out var index) ? index : -1);

    internal IModeLaunch? TakeLaunch() => Modes.GetValueOrDefault(passer.TakeScenario());
}
