namespace Spindrift.Framework;

/// <summary>
/// All that a feature brings to the application. The moments of the start come in the order in which they stand here; each is had
/// by all features, in the order of their list, before the next begins. Routines of one moment run side by side.
/// </summary>
public abstract class Feature
{
    /// <summary>
    /// Before the first frame, so it must cost next to nothing: names scenes, and puts what is made on demand into the
    /// <see cref="Resources"/>. There are no services yet.
    /// </summary>
    public virtual void Declare(Scenes scenes) { }

    /// <summary>Behind the loading screen, before its stages: services that need nothing but the preferences.</summary>
    public virtual void Preload() { }

    /// <summary>Waits for what <see cref="Preload"/> has begun, such as an SDK. After ten seconds the start goes on without it.</summary>
    public virtual IEnumerator? WarmUp() => null;

    /// <summary>Its <see cref="WarmUp"/> has asked the player something: the ten seconds stand still.</summary>
    public virtual bool WaitsForPlayer => false;

    /// <summary>Its own stages of the loading screen.</summary>
    public virtual void AddTo(LoadingBlocks loading) { }

    /// <summary>Makes services. Neither the parameters nor the player's data are there yet.</summary>
    public virtual void Init() { }

    /// <summary>Reads the parameters. What it throws fails the start, and it runs again when the player tries again.</summary>
    public virtual IEnumerator? LoadParameters() => null;

    public virtual void AfterParameters() { }

    /// <summary>Signs in, or reads the game's data and the player's. It fails as <see cref="LoadParameters"/> does.</summary>
    public virtual IEnumerator? LoadPlayer() => null;

    /// <summary>The player's data is there: services over resources and products.</summary>
    public virtual void AfterPlayer() { }

    /// <summary>
    /// Waits for what the player has done on other devices, never for long. Whoever read their state before this would begin a day that
    /// has begun there.
    /// </summary>
    public virtual IEnumerator? Fetch() => null;

    /// <summary>Resources, levels and preferences have their services. Most features make theirs now.</summary>
    public virtual void Install() { }

    /// <summary>Reads what is the feature's own. What it throws is logged, and the game starts without it.</summary>
    public virtual IEnumerator? Load() => null;

    /// <summary>Services that join several features.</summary>
    public virtual void AfterLoads() { }

    /// <summary>Waits for what should be there before the game shows, such as a cohort's parameters. Never for long.</summary>
    public virtual IEnumerator? CatchUp() => null;

    /// <summary>The last moment of the start. What it throws is logged.</summary>
    public virtual void Complete() { }

    /// <summary>Each time the scene of the levels is built.</summary>
    public virtual void AddTo(LevelLayers level) { }

    /// <summary>Each time the lobby is built.</summary>
    public virtual void AddTo(LobbyLayers lobby) { }

    /// <summary>How what it keeps in persistent preferences becomes one again, when two devices of the player have changed it.</summary>
    public virtual IEnumerable<RecordJoin> Joins => [];

    /// <summary>Scenes that show a part of it by itself, in a game that has loaded: <c>./play --scene NAME</c>.</summary>
    public virtual IEnumerable<(string Name, Func<SceneObject> Build)> Gallery => [];
}
