namespace Spindrift.Framework;

/// <summary>Several pools, by the names of their objects. A name that none has gives null.</summary>
public class PoolableFactory : Component
{
    /// <summary>Of two with one name the later counts.</summary>
    public ObjectPoolWrapper[] factories = [];

    readonly Dictionary<string, ObjectPoolWrapper> _map = [];

    public SceneObject? GetPreview(string? resourceName) => PoolOf(resourceName)?.Preview;

    public virtual DisposablePoolableScriptlet? Create(string? resourceName, SceneObject? parent)
    {
        if (PoolOf(resourceName) is not { } pool) return null;
        pool.SetParent(parent);
        var taken = pool.getObject<DisposablePoolableScriptlet>();
        taken?.Object.SetParent(parent);
        return taken;
    }

    protected override void Wake()
    {
        foreach (var pool in factories) _map[pool.Object.Name] = pool;
    }

    ObjectPoolWrapper? PoolOf(string? name) => string.IsNullOrEmpty(name) ? null : _map.GetValueOrDefault(name).Live();
}
