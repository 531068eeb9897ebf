using System.Collections.Concurrent;
using System.Reflection;

namespace Spindrift.Engine;

/// <summary>
/// What a component class takes part in: touches, and the methods called in every frame that it overrides. The rest costs nothing.
/// </summary>
[Flags]
enum Hooks
{
    None = 0,
    Start = 1,
    FixedStep = 2,
    Update = 4,
    LateUpdate = 8,
    LeftView = 16,

    /// <summary>Handles presses, clicks, drags or the wheel.</summary>
    Touches = 32,

    /// <summary>An <see cref="ITouchFilter"/>.</summary>
    TouchFilter = 64,
}

static class HooksOf
{
    static readonly ConcurrentDictionary<Type, Hooks> s_known = new();

    internal static Hooks Type(Type type) => s_known.GetOrAdd(type, static t =>
        Find(t, nameof(Component.Start), Hooks.Start) | Find(t, nameof(Component.FixedStep), Hooks.FixedStep)
        | Find(t, nameof(Component.Update), Hooks.Update) | Find(t, nameof(Component.LateUpdate), Hooks.LateUpdate)
        | Find(t, nameof(Component.LeftView), Hooks.LeftView) | TouchesOf(t));

    static Hooks TouchesOf(Type t) => (Is<ITouchFilter>(t) ? Hooks.TouchFilter : Hooks.None)
        | (Is<IPressHandler>(t) || Is<IClickHandler>(t) || Is<IDragHandler>(t) || Is<IWheelHandler>(t) ? Hooks.Touches : Hooks.None);

    static bool Is<T>(Type type) => type.IsAssignableTo(typeof(T));

    static Hooks Find(Type type, string name, Hooks hook)
    {
        var method = type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, []);
        return method is null || method.GetBaseDefinition().DeclaringType != typeof(Component) || method.DeclaringType == typeof(Component)
            ? Hooks.None
            : hook;
    }
}
