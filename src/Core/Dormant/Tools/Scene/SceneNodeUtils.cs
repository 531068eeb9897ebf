using Spindrift.Engine;

namespace Spindrift.Dormant;

public static class SceneNodeUtils
{
    /// <summary>Sets the layer of an object and everything below it.</summary>
    public static void MoveToLayer(SceneObject root, int layer)
    {
        root.Layer = layer;
        foreach (var child in root.Children) MoveToLayer(child, layer);
    }

    /// <summary>Adds a component of the same class with the same settings to another object.</summary>
    public static T CopyComponent<T>(T original, SceneObject destination) where T : Component
    {
        var copy = original.Copy();
        destination.Add(copy);
        return (T)copy;
    }

    /// <summary>A component on the first active object with a tag, or null.</summary>
    public static T? findComponent<T>(string tag) where T : class => Find.Tagged(tag)?.Get<T>();

    public static List<T> getComponents<T>(IEnumerable<SceneObject> objects) where T : class =>
        [.. objects.Select(static o => o.Get<T>()).OfType<T>()];
}
