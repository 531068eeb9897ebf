namespace Spindrift.Framework;

/// <summary>The shortest way to a service of the loaded scenes.</summary>
public static class S
{
    public static T? DI<T>(bool onlyActive = true) where T : class => (T?)SceneComponentProvider.GetComponent(typeof(T), onlyActive);
}
