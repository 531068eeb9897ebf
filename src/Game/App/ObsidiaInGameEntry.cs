using System.Globalization;
using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.App;

/// <summary>Leads into a level. Keys are the level's index from 0 as text; "-1", or anything else, is the player's own level.</summary>
public sealed class ObsidiaInGameEntry(IGlobalVariables variables) : IInGameEntry
{
    SceneLoad? _load;
    int? _entered;

    public bool CanEnterInGame => _load is null || _load.IsDone;

    /// <summary>The level that was entered, or the one that the player has come to.</summary>
    public int CurrentLevelNumber => _entered ?? Math.Max(1, variables.GetCampaignRunsCount());

    public bool EnterInGame(string levelKey)
    {
        if (!CanEnterInGame)
        {
            Log.Warning($"ObsidiaInGameEntry: EnterInGame('{levelKey}') ignored — scene loading in progress");
            return false;
        }
        _entered = int.TryParse(levelKey, NumberStyles.None, CultureInfo.InvariantCulture, out var index) ? index + 1 : null;
        _load = Game.Current.Scenes.Load(SpindriftApp.InGameScene);
        return true;
    }
}
