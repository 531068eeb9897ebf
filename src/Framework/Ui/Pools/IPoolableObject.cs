namespace Spindrift.Framework;

/// <summary>A pooled object that reports when it wants to return to its pool. Only the pool should call these methods.</summary>
public interface IPoolableObject
{
    event Action<IPoolableObject>? readyToReleaseEventHandler, OnObjectDestroying;

    /// <summary>Called when the object returns to the pool.</summary>
    void release();

    /// <summary>Called when the object is taken from the pool.</summary>
    void busy();

    /// <summary>Called once, after the object has been created.</summary>
    void initialized();
}
