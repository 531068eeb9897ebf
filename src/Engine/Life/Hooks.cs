using System.Collections.Concurrent;
using System.Reflection;

namespace Spindrift.Engine;

/// <summary>The methods called in every frame that a component class overrides. Those it doesn't override cost nothing.</summary>
[Flags]
enum Hooks
{
    None = 0,
    Start = 1,
    FixedStep = 2,
    Update = 4,
    LateUpdate = 8,
    LeftView = 16,
}

static class HooksOf
{
    static readonly ConcurrentDictionary<Type, Hooks> s_known = new();

    internal static Hooks Type(Type type) => s_known.GetOrAdd(type, static t =>
        Find(t, nameof(Component.Start), Hooks.Start) | Find(t, nameof(Component.FixedStep), Hooks.FixedStep)
        | Find(t, nameof(Component.Update), Hooks.Update) | Find(t, nameof(Component.LateUpdate), Hooks.LateUpdate)
        | Find(t, nameof(Component.LeftView), Hooks.LeftView));

    static Hooks Find(Type type, string name, Hooks hook)
    {
        var method = type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, []);
        return method is null || method.GetBaseDefinition().DeclaringType != typeof(Component) || method.DeclaringType == typeof(Component)
            ? Hooks.None
            : hook;
    }
}
