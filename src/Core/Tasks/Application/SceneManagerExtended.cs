using Spindrift.Engine;

namespace Spindrift.Core;

public enum LoadSceneMode
{
    /// <summary>In place of the active scene.</summary>
    Single = 0,

    /// <summary>Beside it.</summary>
    Additive = 1,
}

/// <summary>Loads scenes, and tells before it does. A number stands for the scene that was made known at that place.</summary>
public static class SceneManagerExtended
{
    sealed class Listeners
    {
        public Action? Started;
    }

    /// <summary>Also raised for a load that is refused then.</summary>
    public static event Action sceneLoadStarted
    {
        add => Game.Shared<Listeners>().Started += value;
        remove => Game.Shared<Listeners>().Started -= value;
    }

    static Scenes Scenes => Game.Current.Scenes;

    public static void LoadScene(string sceneName, LoadSceneMode mode = LoadSceneMode.Single) => LoadSceneAsync(sceneName, mode);

    public static void LoadScene(int sceneBuildIndex, LoadSceneMode mode = LoadSceneMode.Single) => LoadSceneAsync(sceneBuildIndex, mode);

    public static SceneLoad LoadSceneAsync(string sceneName, LoadSceneMode mode = LoadSceneMode.Single)
    {
        Events.Tell(Game.Shared<Listeners>().Started);
        return Scenes.Load(sceneName, mode == LoadSceneMode.Additive);
    }

    public static SceneLoad LoadSceneAsync(int sceneBuildIndex, LoadSceneMode mode = LoadSceneMode.Single) =>
        LoadSceneAsync(Scenes.Names.ElementAtOrDefault(sceneBuildIndex) ?? $"scene {sceneBuildIndex}", mode);
}
