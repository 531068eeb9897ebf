namespace Spindrift.Framework;

/// <summary>Finds services by type: first in its own table, then in the loaded scenes, then in the global registry.</summary>
public sealed class DIResolver : IResolver
{
    readonly Dictionary<Type, object> _own = [];

    public T? I<T>() where T : class => _own.GetValueOrDefault(typeof(T)) as T ?? (Kind<T>.IsOfScene ? S.DI<T>() : null) ?? D.I<T>();

    public void Register<T>(object service) where T : class
    {
        if (service is not T) throw new ArgumentException($"{service.GetType().Name} is no {typeof(T).Name}", nameof(service));
        _own[typeof(T)] = service;
    }

    static class Kind<T>
    {
        public static readonly bool IsOfScene = typeof(T).IsAssignableTo(typeof(ISceneComponent));
    }
}
