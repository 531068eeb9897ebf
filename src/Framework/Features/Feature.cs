namespace Spindrift.Framework;

/// <summary>
/// Everything that a feature adds to the game. The methods are called in the order in which they are declared here: all features run one of
/// them, in the order of their list, before the next begins. The coroutines of one step run in parallel.
/// </summary>
public abstract class Feature
{
    /// <summary>
    /// Declares scenes and registers what is created on demand in the <see cref="Resources"/>. It runs before the first frame, so it must
    /// be very fast, and no services exist yet.
    /// </summary>
    public virtual void Declare(Scenes scenes) { }

    /// <summary>Creates services that need nothing but the preferences. It runs behind the loading screen, before its stages.</summary>
    public virtual void Preload() { }

    /// <summary>
    /// Waits for what <see cref="Preload"/> has started, such as an SDK. After ten seconds the start continues without it.
    /// </summary>
    public virtual IEnumerator? WarmUp() => null;

    /// <summary>Whether <see cref="WarmUp"/> waits for an answer from the player, which does not count towards its ten seconds.</summary>
    public virtual bool WaitsForPlayer => false;

    /// <summary>Adds the feature's own stages to the loading screen.</summary>
    public virtual void AddTo(LoadingBlocks loading) { }

    /// <summary>Creates services. Neither the parameters nor the player's data have loaded yet.</summary>
    public virtual void Init() { }

    /// <summary>Loads parameters. An exception stops the start, and the method runs again when the player retries.</summary>
    public virtual IEnumerator? LoadParameters() => null;

    public virtual void AfterParameters() { }

    /// <summary>Signs in, or loads the game's and the player's data. Exceptions are handled as in <see cref="LoadParameters"/>.</summary>
    public virtual IEnumerator? LoadPlayer() => null;

    /// <summary>Creates services that need resources and products. The player's data has loaded.</summary>
    public virtual void AfterPlayer() { }

    /// <summary>
    /// Waits, for a short time, for changes from the player's other devices. State read before this may be outdated: a daily reset based on
    /// it would overwrite the newer one.
    /// </summary>
    public virtual IEnumerator? Fetch() => null;

    /// <summary>Creates services. Resources, levels and preferences are available; most features create theirs here.</summary>
    public virtual void Install() { }

    /// <summary>Loads the feature's own data. An exception is logged, and the game starts without it.</summary>
    public virtual IEnumerator? Load() => null;

    /// <summary>Creates services that connect several features.</summary>
    public virtual void AfterLoads() { }

    /// <summary>
    /// Waits, for a short time, for what should be ready before the game appears, such as the parameters of a test group.
    /// </summary>
    public virtual IEnumerator? CatchUp() => null;

    /// <summary>Called at the end of the start. An exception is logged.</summary>
    public virtual void Complete() { }

    /// <summary>Called each time the scene of the levels is built.</summary>
    public virtual void AddTo(LevelLayers level) { }

    /// <summary>Called each time the lobby is built.</summary>
    public virtual void AddTo(LobbyLayers lobby) { }

    /// <summary>Rules for merging the feature's persistent preferences when two of the player's devices have changed them.</summary>
    public virtual IEnumerable<RecordJoin> Joins => [];

    /// <summary>Makes the feature's recorders, which write into the player's profile.</summary>
    public virtual IEnumerable<AutoPluggableUserProfileInfoController> Recorders => [];

    /// <summary>Scenes that show parts of the feature separately, in a game that has loaded: <c>./play --scene NAME</c>.</summary>
    public virtual IEnumerable<(string Name, Func<SceneObject> Build)> Gallery => [];
}
