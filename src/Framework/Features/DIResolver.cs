namespace Spindrift.Framework;

/// <summary>The services that gameplay can find, by their interface: its own first, then those of the global registry.</summary>
public sealed class DIResolver : IResolver
{
    readonly Dictionary<System.Type, object> _own = [];

    public T? I<T>() where T : class => _own.GetValueOrDefault(typeof(T)) as T ?? D.I<T>();

    public void Register<T>(object service) where T : class
    {
        if (service is not T) throw new ArgumentException($"{service.GetType().Name} is no {typeof(T).Name}", nameof(service));
        _own[typeof(T)] = service;
    }
}
