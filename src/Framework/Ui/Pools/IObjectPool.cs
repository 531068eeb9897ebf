namespace Spindrift.Framework;

public interface IObjectPool
{
    /// <summary>Null when there is none and none can be made.</summary>
    T? getObject<T>() where T : class, IPoolableObject;

    /// <summary>Destroys what is parked; what is handed out comes back as usual.</summary>
    void Clear();

    /// <summary>Makes or destroys objects until so many are parked.</summary>
    void SetPoolSize(int size);
}
