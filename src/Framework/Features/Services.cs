namespace Spindrift.Framework;

/// <summary>How a feature offers a service for the rest of the game. <see cref="Resolver.Need{T}"/> finds it.</summary>
public static class Services
{
    sealed class Shared
    {
        public SceneObject? Home;
    }

    /// <summary>The registry's own object. It outlives scenes, and a component on it is found by any of its base classes.</summary>
    public static SceneObject Home
    {
        get
        {
            var shared = Game.Shared<Shared>();
            if (shared.Home is { } home) return home;
            shared.Home = new SceneObject("Framework") { new ComponentProvider(), new Immortal() };
            shared.Home.OutlivesScenes = true;      // a scene may load before anything has started
            Game.Current.Root.Add(shared.Home);
            return shared.Home;
        }
    }

    /// <summary>
    /// Registers it under <typeparamref name="T"/>. A component that has no object yet comes to live at <see cref="Home"/>.
    /// </summary>
    public static T Add<T>(T service) where T : class
    {
        ComponentProvider.RegisterComponent(typeof(T), service);
        if (service is Component { Object: null } component) Home.Add(component);
        return service;
    }
}
