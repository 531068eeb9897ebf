namespace Spindrift.Framework;

/// <summary>Short access to the services of the loaded scenes.</summary>
public static class S
{
    public static T? DI<T>(bool onlyActive = true) where T : class => (T?)SceneComponentProvider.GetComponent(typeof(T), onlyActive);
}
