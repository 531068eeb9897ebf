namespace Spindrift.Framework;

/// <summary>The resources as shown by counters, by name. Resources frozen in a scene are released when it is unloaded.</summary>
public sealed class UIResourceFreezer : IUIFreezeResourceController
{
    sealed class Item(IResourceRepresentation resource)
    {
        public readonly IResourceRepresentation Resource = resource;
        public readonly ResourceObserver View = new(resource);

        /// <summary>The root of the last scene that has frozen the resource.</summary>
        public SceneObject? FrozenIn;
    }

    readonly OrderedDictionary<string, Item> _items = [];
    readonly Scenes _scenes = Game.Current.Scenes;

    public UIResourceFreezer(IEnumerable<IResourceRepresentation> resources)
    {
        foreach (var resource in resources) RegisterRepresentation(resource);
        // At this point the new scene is awake, and may already have frozen resources itself.
        _scenes.ActiveChanged += _ => Unfreeze(item => item.FrozenIn != _scenes.Root);
    }

    /// <summary>Raised when somebody has frozen every resource, and will release them.</summary>
    internal event Action? AllFrozen;

    public void FreezeAll()
    {
        Freeze([.. _items.Keys]);
        Events.Tell(AllFrozen);
    }

    public void UnfreezeAll() => Unfreeze(static _ => true);

    public void Freeze(string resourceName)
    {
        if (!_items.TryGetValue(resourceName, out var item)) return;
        item.FrozenIn = _scenes.Root;
        item.Resource.Freeze();
    }

    public void Freeze(IEnumerable<string> resourceNames)
    {
        foreach (var name in resourceNames) Freeze(name);
    }

    public void Unfreeze(string resourceName) => _items.GetValueOrDefault(resourceName)?.Resource.Unfreeze();

    public void UnfreezeExept(IReadOnlySet<string> keepFreezed) => Unfreeze(item => !keepFreezed.Contains(item.Resource.Name));

    public void Unfreeze(IEnumerable<string> resourceNames)
    {
        foreach (var name in resourceNames) Unfreeze(name);
    }

    public ResourceObserver? GetRepresentation(string resourceName) => _items.GetValueOrDefault(resourceName)?.View;

    public void RegisterRepresentation(IResourceRepresentation resource) => _items.Add(resource.Name, new Item(resource));

    void Unfreeze(Func<Item, bool> isMeant)
    {
        for (var i = 0; i < _items.Count; i++)
            if (_items.GetAt(i).Value is var item && isMeant(item)) item.Resource.Unfreeze();
    }
}
