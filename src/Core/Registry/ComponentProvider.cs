using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// The game's service registry. Services are found by class or interface, mostly through <see cref="D"/>.
/// It does not notice when a component is destroyed, so check what it returns. Main thread only.
/// </summary>
public sealed class ComponentProvider : Singleton<ComponentProvider>
{
    sealed class Tables
    {
        /// <summary>Components by their class. The first one registered stays until it is destroyed.</summary>
        public readonly Dictionary<Type, Component> Components = [];

        /// <summary>Services by any other type, in the order of first registration. The last one registered counts.</summary>
        public readonly OrderedDictionary<Type, object?> Objects = [];
    }

    static Tables Known => Game.Shared<Tables>();

    /// <summary>
    /// Registers a service and returns the one that the registry now holds: for a component class this
    /// may be an earlier one. For other types null is allowed, and hides the type from later look-ups.
    /// </summary>
    public static object? RegisterComponent(Type type, object? targetObject)
    {
        if (!IsComponent(type)) return Known.Objects[type] = targetObject;
        if (targetObject is null) return null;
        return Known.Components.GetValueOrDefault(type).Live() ?? (Known.Components[type] = (Component)targetObject);
    }

    /// <summary>The only component of a class, created on the registry's own object if there is none.</summary>
    public static Component? RegisterInSingleScope(Type type)
    {
        if (!IsComponent(type)) throw new ArgumentException("You should register non-scriptlets by creating in compile-time");
        if (Known.Components.TryGetValue(type, out var known)) return known;
        if (Instance is not { } provider) return null;
        var component = provider.Object.Get(type);
        if (component is null)
        {
            component = (Component)Activator.CreateInstance(type)!;
            provider.Object.Add(component);
        }
        return Known.Components[type] = component;
    }

    /// <summary>
    /// Finds a service. For a component class this is the registered one, else one on the registry's own object. For
    /// any other type it is the one registered under it, else the first one of a type that can be assigned to it.
    /// </summary>
    public static object? GetProviderComponent(Type type)
    {
        if (IsComponent(type)) return Known.Components.TryGetValue(type, out var known) ? known : Instance?.Object.Get(type);
        var objects = Known.Objects;
        if (objects.TryGetValue(type, out var exact)) return exact;
        for (var i = 0; i < objects.Count; i++)
            if (type.IsAssignableFrom(objects.GetAt(i).Key)) return objects.GetAt(i).Value;
        return null;
    }

    /// <summary>The registered component of a class, else the only one in the scene, which is then registered.</summary>
    public static Component? GetOrFindComponent(Type type)
    {
        if (Known.Components.TryGetValue(type, out var known)) return known;
        var found = Find.All(type);
        if (found.Count == 0) return null;
        if (found.Count > 1)
            throw new InvalidOperationException($"ComponentProvider unable to provide {type.FullName}: we have {found.Count} objects");
        return Known.Components[type] = found[0];
    }

    static bool IsComponent(Type type) => type.IsSubclassOf(typeof(Component));
}
