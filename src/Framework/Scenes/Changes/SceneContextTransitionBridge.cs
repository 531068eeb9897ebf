namespace Spindrift.Framework;

/// <summary>
/// Loads the lobby when its menu is requested in another scene. When the lobby is ready the menu is requested again, for widgets that did
/// not exist the first time.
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
