using Spindrift.Gameplay;

namespace Spindrift.Tests;

/// <summary>The services that a test registers, and no others.</summary>
sealed class Services : IResolver
{
    readonly Dictionary<Type, object> _known = [];

    public T? I<T>() where T : class => _known.GetValueOrDefault(typeof(T)) as T;

    public void Register<T>(object service) where T : class => _known[typeof(T)] = service;
}
