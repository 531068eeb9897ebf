namespace Spindrift.Framework;

public enum SceneType
{
    InGame = 0,
    Lobby = 1,
    Preloader = 2,
    Downloading = 3,
    Unknown = 4,

    /// <summary>The empty scene between two others.</summary>
    Transitional = 5,
}

/// <param name="Scene">The scene's name in the engine.</param>
public sealed record SceneDescription(string Scene, SceneType Type)
{
    /// <summary>The scene's name in events and features.</summary>
    public string Name { get; init; } = Scene;

    /// <summary>The bundle to open for the scene; null if it needs none.</summary>
    public string? Bundle { get; init; }
}

/// <summary>Describes the main scenes. Gallery scenes have no description.</summary>
public sealed class ScenesContainer : SettingsAsset
{
    readonly List<SceneDescription> _scenes = [];

    public static ScenesContainer Instance => Game.Shared<ScenesContainer>();

    /// <summary>Adds the description of a main scene, and makes it loadable.</summary>
    public void Add(SceneDescription description, Func<SceneObject> build)
    {
        _scenes.Add(description);
        Game.Current.Scenes.Register(description.Scene, build, description.Bundle);
    }

    public SceneDescription? GetSceneDescription(SceneType type) => _scenes.Find(scene => scene.Type == type);

    /// <summary>Finds a scene by either of its names.</summary>
    public SceneDescription? GetSceneDescription(string name) => _scenes.Find(scene => scene.Scene == name || scene.Name == name);
}
