namespace Spindrift.Framework;

public interface IObjectPool
{
    /// <summary>Takes an object from the pool; null if there is none and none can be created.</summary>
    T? getObject<T>() where T : class, IPoolableObject;

    /// <summary>Destroys the available objects. Those in use return as usual.</summary>
    void Clear();

    /// <summary>Creates or destroys objects until this number is available.</summary>
    void SetPoolSize(int size);
}
