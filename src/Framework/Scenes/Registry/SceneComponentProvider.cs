namespace Spindrift.Framework;

/// <summary>The services of the loaded scenes. Nobody has to leave it: what was destroyed is never answered. Main thread only.</summary>
public static class SceneComponentProvider
{
    sealed class Table : OrderedDictionary<Type, object>;

    /// <summary>In place of an earlier one of that type.</summary>
    public static void RegisterComponent(Type type, object service)
    {
        if (!type.IsInstanceOfType(service)) throw new ArgumentException($"{service.GetType().Name} is no {type.Name}", nameof(service));
        Game.Shared<Table>()[type] = service;
    }

    /// <summary>What stands under the type, else the first that can stand for it, else a component of that class in the scenes.</summary>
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
