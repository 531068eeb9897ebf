using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// The same for components with their objects. What is released stays as it is and where it is until somebody needs it.
/// Main thread only.
/// </summary>
public sealed class ScriptletPool(Func<SceneObject, Component>? factoryMethod, SceneObject parentForInstantiation)
{
    readonly Stack<Component> _stack = [];

    /// <summary>Makes copies of a template.</summary>
    public ScriptletPool(Component instance, SceneObject parentForInstantiation)
        : this(parent => DefaultFactoryMethod(instance, parent), parentForInstantiation) { }

    /// <summary>A copy of the component with its whole object.</summary>
    public static Component DefaultFactoryMethod(Component c, SceneObject p)
    {
        var copy = c.Object.Copy();
        p.Add(copy);
        return copy.Get(c.GetType())!;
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
