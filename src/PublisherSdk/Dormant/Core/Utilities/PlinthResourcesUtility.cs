using Spindrift.PublisherSdk;

namespace Spindrift.Dormant;

public static class PlinthResourcesUtility
{
    /// <summary>Copies a built-in object and returns the copy's component of that type; null if there is no such object.</summary>
    public static T? LoadAndInstantiateBlueprint<T>(string path, SceneObject parent) where T : Component
    {
        if (Resources.Load<SceneObject>(path) is not { } blueprint || blueprint.Get<T>() is null)
        {
            Orbisk.Logger.LogError($"Blueprint [path: {path}] with type [{typeof(T).Name}] not found");
            return null;
        }
        var copy = blueprint.Copy().Named(blueprint.Name);
        parent.Add(copy);
        Orbisk.Logger.LogInfo($"Blueprint instantiated [{copy.Name}]");
        return copy.Get<T>();
    }
}
