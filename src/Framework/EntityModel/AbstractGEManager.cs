namespace Spindrift.Framework;

/// <summary>Owns three managers: for the game's data, the player's data, and the levels.</summary>
public abstract class AbstractGEManager : Component
{
    public sealed class LoadingEventArgs : EventArgs
    {
        public LoadingState state;
        public float progress;
        public string? lastErrorMsg;
    }

    /// <summary>Raised at the end of each load.</summary>
    public abstract event EventHandler<LoadingEventArgs>? loadingEventHandler;

    public abstract event Action<AbstractGEManager, AbstractGEUserDataManager>? setUserDataManagerEventHandler;

    /// <summary>Whether the player's data has loaded.</summary>
    public bool HasLoaded => getUserDataManager() is { IsLoaded: true };

    /// <summary>Creates the managers, which are null before.</summary>
    public abstract void init();

    public abstract void beginLoad();

    public abstract void setModelManager(AbstractGEModelManager manager);

    public abstract void setUserDataManager(AbstractGEUserDataManager manager);

    public abstract AbstractGEModelManager getModelManager();

    public abstract AbstractGEUserDataManager getUserDataManager();

    public abstract ILevelManager getLevelManager();
}
