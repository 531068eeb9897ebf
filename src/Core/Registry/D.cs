namespace Spindrift.Core;

/// <summary>The short form for finding services.</summary>
public static class D
{
    public static T? I<T>() where T : class => ComponentProvider.GetProviderComponent(typeof(T)) as T;
}
