namespace Spindrift.Framework;

/// <summary>Registers services, which the rest of the game finds with <see cref="Resolver.Need{T}"/>.</summary>
public static class Services
{
    sealed class Shared
    {
        public SceneObject? Home;
    }

    /// <summary>
    /// An object that survives scene changes and holds service components, which can be found by any of their base classes.
    /// </summary>
    public static SceneObject Home
    {
        get
        {
            var shared = Game.Shared<Shared>();
            if (shared.Home is { } home) return home;
            shared.Home = new SceneObject("Framework") { new ComponentProvider(), new Immortal() };
            shared.Home.OutlivesScenes = true;      // needed early, since a scene may load before anything else has started
            Game.Current.Root.Add(shared.Home);
            return shared.Home;
        }
    }

    /// <summary>Registers a service as <typeparamref name="T"/>. A component without an object is added to <see cref="Home"/>.</summary>
    public static T Add<T>(T service) where T : class
    {
        ComponentProvider.RegisterComponent(typeof(T), service);
        if (service is Component { Object: null } component) Home.Add(component);
        return service;
    }
}
