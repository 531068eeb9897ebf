namespace Spindrift.Framework;

/// <summary>
/// The services of the loaded scenes. They need not be removed, since destroyed ones are never returned. Use it on the main thread.
/// </summary>
public static class SceneComponentProvider
{
    sealed class Table : OrderedDictionary<Type, object>;

    /// <summary>Registers a service, replacing an earlier one of the same type.</summary>
    public static void RegisterComponent(Type type, object service)
    {
        if (!type.IsInstanceOfType(service)) throw new ArgumentException($"{service.GetType().Name} is no {type.Name}", nameof(service));
        Game.Shared<Table>()[type] = service;
    }

    /// <summary>
    /// Returns the service registered for the type, else the first compatible one, else a component of this class in the scenes.
    /// </summary>
    public static object? GetComponent(Type type, bool onlyActive = true)
    {
        var known = Game.Shared<Table>();
        if (known.TryGetValue(type, out var exact) && Serves(exact, onlyActive)) return exact;
        for (var i = 0; i < known.Count; i++)
        {
            var service = known.GetAt(i).Value;
            if (!Life.Alive(service)) known.RemoveAt(i--);
            else if (type.IsInstanceOfType(service) && Serves(service, onlyActive)) return service;
        }
        if (!type.IsSubclassOf(typeof(Component))) return null;
        var found = Search(Game.Current.Root, type, onlyActive);
        if (found != null) known.TryAdd(type, found);
        return found;
    }

    static bool Serves(object service, bool onlyActive) =>
        Life.Alive(service) && (!onlyActive || service is not Component component || component.Object is { Active: true });

    static Component? Search(SceneObject o, Type type, bool onlyActive)
    {
        if (onlyActive && !o.ActiveSelf) return null;
        if (o.Get(type).Live() is { } found) return found;
        for (var i = 0; i < o.Children.Count; i++)
            if (Search(o.Children[i], type, onlyActive) is { } below) return below;
        return null;
    }
}
