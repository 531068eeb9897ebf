namespace Spindrift.Core;

/// <summary>The shortest way to a service.</summary>
public static class D
{
    public static T? I<T>() where T : class => ComponentProvider.GetProviderComponent(typeof(T)) as T;
}
