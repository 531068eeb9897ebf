using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Keeps unused components with their objects, and hands them out again. They stay unchanged and in
/// place until they are needed. Main thread only.
/// </summary>
public sealed class ScriptletPool(Func<SceneObject, Component>? factoryMethod, SceneObject parentForInstantiation)
{
    readonly Stack<Component> _stack = [];

    /// <summary>Makes a pool from a template, which must return a new component each time, alone or in a new tree.</summary>
    public ScriptletPool(Func<Component> template, SceneObject parentForInstantiation)
        : this(parent => DefaultFactoryMethod(template, parent), parentForInstantiation) { }

    /// <summary>Makes a component from the template and puts it under a parent. A component without an object gets one.</summary>
    public static Component DefaultFactoryMethod(Func<Component> template, SceneObject p)
    {
        var made = template();
        if (made.Object?.Game != null)
            throw new InvalidOperationException($"The template of a pool returned a {made.GetType().Name} that is in use, not a fresh one");
        p.Add(made.Object?.Top ?? new SceneObject(made.GetType().Name) { made });
        return made;
    }

    public Component? GetObject() => GetObject(parentForInstantiation);

    /// <summary>
    /// Returns an unused component, or a new one. An unused one is moved under the new parent without changing its place in the world.
    /// </summary>
    public Component? GetObject(SceneObject parent)
    {
        while (_stack.TryPop(out var free))
        {
            if (!Life.Alive(free)) continue;            // gone with its scene
            free.Object.SetParent(parent);
            return free;
        }
        return factoryMethod?.Invoke(parent);
    }

    public void ReleaseObject(Component o) => _stack.Push(o);

    /// <summary>Empties the pool. The components are not destroyed.</summary>
    public void Clear() => _stack.Clear();
}
