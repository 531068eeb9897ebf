using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Gives gameplay the services of the application, which sets it once, before the first gameplay scene wakes.</summary>
public static class Resolver
{
    sealed class Shared
    {
        public IResolver? D;
    }

    public static IResolver? D
    {
        get => Game.Shared<Shared>().D;
        set => Game.Shared<Shared>().D = value;
    }

    /// <summary>The service, or null when it or the resolver itself is missing.</summary>
    public static T? Find<T>() where T : class => D?.I<T>().Live();

    /// <summary>The service, which must be registered: use it for those that every application registers before a level begins.</summary>
    public static T Need<T>() where T : class =>
        Find<T>() ?? throw new InvalidOperationException($"The run needs {typeof(T).Name}, which nobody registered");
}
