/*
 * Hands out objects made by a factory method and takes them back when they raise their event.
 * getObject moves an object from the available list to the set in use, and TakeBack moves it back.
 * Forget removes a destroyed one from both. Sizes count the available objects, not those in use.
 */
namespace Spindrift.Framework;

/// <summary>Tracks available and used objects, and removes destroyed ones.</summary>
public class BaseObjectPool : IObjectPool
{
    readonly Func<IPoolableObject?> _factoryMethod;
    readonly List<IPoolableObject> _releasedObjects = [];
    readonly HashSet<IPoolableObject> _busyObjects = [];

    public BaseObjectPool(int startPoolSize, Func<IPoolableObject?> factoryMethod)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(startPoolSize);
        _factoryMethod = factoryMethod;
        // Runs the factory and the virtual creation hook during construction, so the factory must
        // be stored first.
        SetPoolSize(startPoolSize);
    }

    public virtual T? getObject<T>() where T : class, IPoolableObject
    {
        DropDestroyed();
        if (_releasedObjects.Count == 0 && !TryMake()) return null;
        // The object returned last is reused first. The cast precedes the removal, so a wrong type
        // throws and leaves the object available.
        var taken = (T)_releasedObjects[^1];
        _releasedObjects.RemoveAt(_releasedObjects.Count - 1);
        _busyObjects.Add(taken);
        taken.busy();
        return taken;
    }

    public virtual void Clear() => SetPoolSize(0);

    public virtual void SetPoolSize(int size)
    {
        DropDestroyed();
        for (var i = _releasedObjects.Count - 1; i >= Math.Max(size, 0); i--)
        {
            (_releasedObjects[i] as Component)?.Object.Destroy();
            _releasedObjects.RemoveAt(i);
        }
        // With size 5 and 3 available, the factory is called twice. A failed call is not repeated,
        // so the pool may stay smaller.
        for (var missing = size - _releasedObjects.Count; missing > 0; missing--) TryMake();
    }

    protected virtual void onPoolableObjectCreate(IPoolableObject obj)
    {
        obj.initialized();
        _releasedObjects.Add(obj);
        obj.readyToReleaseEventHandler += TakeBack;
        obj.OnObjectDestroying += Forget;
    }

    bool TryMake()
    {
        if (_factoryMethod() is not { } made) return false;
        onPoolableObjectCreate(made);
        return true;
    }

    void TakeBack(IPoolableObject obj)
    {
        // A repeated request is ignored here; otherwise the object would be listed twice and given
        // to two users.
        if (!_busyObjects.Remove(obj)) return;
        obj.release();
        _releasedObjects.Add(obj);
    }

    void Forget(IPoolableObject obj)
    {
        _busyObjects.Remove(obj);
        _releasedObjects.Remove(obj);
    }

    /// <summary>Removes destroyed objects. A component that has never woken is destroyed without notification.</summary>
    void DropDestroyed() => _releasedObjects.RemoveAll(static obj => !Life.Alive(obj));
}
