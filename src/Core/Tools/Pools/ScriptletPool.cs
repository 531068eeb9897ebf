using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// The same for components with their objects. What is released stays as it is and where it is until somebody needs it.
/// Main thread only.
/// </summary>
public sealed class ScriptletPool(Func<SceneObject, Component>? factoryMethod, SceneObject parentForInstantiation)
{
    readonly Stack<Component> _stack = [];

    /// <summary>The template returns a fresh component each time, alone or in a fresh tree.</summary>
    public ScriptletPool(Func<Component> template, SceneObject parentForInstantiation)
        : this(parent => DefaultFactoryMethod(template, parent), parentForInstantiation) { }

    /// <summary>Puts what the template makes under a parent. A component without an object gets one.</summary>
    public static Component DefaultFactoryMethod(Func<Component> template, SceneObject p)
    {
        var made = template();
        if (made.Object?.Game != null)
            throw new InvalidOperationException($"The template of a pool returned a {made.GetType().Name} that is in use, not a fresh one");
        p.Add(made.Object?.Top ?? new SceneObject(made.GetType().Name) { made });
        return made;
    }

    public Component? GetObject() => GetObject(parentForInstantiation);

    /// <summary>One from the pool comes under the new parent without moving in the world.</summary>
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

    /// <summary>Forgets what is released; nothing is destroyed.</summary>
    public void Clear() => _stack.Clear();
}
