namespace Spindrift.Framework;

/// <summary>Owns the three managers: of the game's data, of the player's, and of the way through the levels.</summary>
public abstract class AbstractGEManager : Component
{
    public sealed class LoadingEventArgs : EventArgs
    {
        public LoadingState state;
        public float progress;
        public string? lastErrorMsg;
    }

    /// <summary>Once for each load.</summary>
    public abstract event EventHandler<LoadingEventArgs>? loadingEventHandler;

    public abstract event Action<AbstractGEManager, AbstractGEUserDataManager>? setUserDataManagerEventHandler;

    /// <summary>The player's data is there.</summary>
    public bool HasLoaded => getUserDataManager() is { IsLoaded: true };

    /// <summary>Makes the managers. There are none before.</summary>
    public abstract void init();

    public abstract void beginLoad();

    public abstract void setModelManager(AbstractGEModelManager manager);

    public abstract void setUserDataManager(AbstractGEUserDataManager manager);

    public abstract AbstractGEModelManager getModelManager();

    public abstract AbstractGEUserDataManager getUserDataManager();

    public abstract ILevelManager getLevelManager();
}
