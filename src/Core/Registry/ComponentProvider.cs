using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// The game's service registry. Services are found here by class or interface, mostly through <see cref="D"/>.
/// It watches nobody's lifetime: whoever takes a component out of it asks whether that is still alive. Main thread only.
/// </summary>
public sealed class ComponentProvider : Singleton<ComponentProvider>
{
    sealed class Tables
    {
        /// <summary>By the class of a component. The first to register stays, until another comes after its end.</summary>
        public readonly Dictionary<Type, Component> Components = [];

        /// <summary>By every other type, in the order of first registration. The last to register counts.</summary>
        public readonly OrderedDictionary<Type, object?> Objects = [];
    }

    static Tables Known => Game.Shared<Tables>();

    /// <summary>
    /// Returns what the registry now holds for the type: for a component class that may be an earlier one. Other types may be
    /// given null, which hides them from later look-ups.
    /// </summary>
    public static object? RegisterComponent(Type type, object? targetObject)
    {
        if (!IsComponent(type)) return Known.Objects[type] = targetObject;
        if (targetObject is null) return null;
        return Known.Components.GetValueOrDefault(type).Live() ?? (Known.Components[type] = (Component)targetObject);
    }

    /// <summary>The one component of a class, made on the registry's own object when there is none yet.</summary>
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
    /// For a component class the registered one, else one on the registry's own object. For any other type what was registered
    /// under it, else under the first type that can stand for it.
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

    /// <summary>The registered component, else the only one of that type in the scene, which is registered then.</summary>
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
