using Spindrift.Engine;

namespace Spindrift.Core;

public enum LoadSceneMode
{
    /// <summary>Replaces the active scene.</summary>
    Single = 0,

    /// <summary>Adds to the active scene.</summary>
    Additive = 1,
}

/// <summary>Loads scenes, and raises an event before that. A number stands for a scene's position in the order of registration.</summary>
public static class SceneManagerExtended
{
    sealed class Listeners
    {
        public Action? Started;
    }

    /// <summary>Raised before a scene is loaded, even if that is then refused.</summary>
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
