namespace Spindrift.Framework;

/// <summary>
/// Leads into the lobby whenever its menu is asked for anywhere else. Once the lobby stands the menu is shown again, for the widgets
/// that were not there the first time.
/// </summary>
public sealed class SceneContextTransitionBridge
{
    readonly SceneLoaderManager _scenes;
    readonly IGlobalStatesController _states;

    public SceneContextTransitionBridge(SceneLoaderManager scenes, IGlobalStatesController states)
    {
        (_scenes, _states) = (scenes, states);
        states.OnBehaviourMenuElementsCalledAction += Hear;
        scenes.SceneReadyToShow += ShowMenu;
    }

    void Hear(string state)
    {
        if (state is not (BehaviourEvents.GoToMenu or BehaviourEvents.StartGame)) return;
        if (_scenes.sceneLoading || _scenes.ActiveSceneType == SceneType.Lobby) return;
        if (ScenesContainer.Instance.GetSceneDescription(SceneType.Lobby) is { } lobby) _scenes.LoadScene(lobby.Scene);
    }

    void ShowMenu()
    {
        if (_scenes.ActiveSceneType != SceneType.Lobby) return;
        _states.ShowBehaviourElements(_scenes.IsSceneVisited(SceneType.InGame) ? BehaviourElements.Lobby : BehaviourElements.FirstLobby);
    }
}
