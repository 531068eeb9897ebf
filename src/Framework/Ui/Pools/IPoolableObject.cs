namespace Spindrift.Framework;

/// <summary>Something that says by itself when it wants to go back to its pool. Only the pool calls the methods.</summary>
public interface IPoolableObject
{
    event Action<IPoolableObject>? readyToReleaseEventHandler, OnObjectDestroying;

    /// <summary>It is parked again.</summary>
    void release();

    /// <summary>It is handed out.</summary>
    void busy();

    /// <summary>It has just been made.</summary>
    void initialized();
}
