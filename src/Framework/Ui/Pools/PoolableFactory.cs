namespace Spindrift.Framework;

/// <summary>Several pools, selected by the name of their objects. An unknown name returns null.</summary>
public class PoolableFactory : Component
{
    /// <summary>The pools. If a name occurs twice, the last one counts.</summary>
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
