namespace Spindrift.Gameplay;

/// <summary>Gives a run the services of the application, by their interface.</summary>
public interface IResolver
{
    /// <summary>The service registered for the type, or null without one.</summary>
    T? I<T>() where T : class;

    /// <summary>Registers a service for the type, in place of an earlier one.</summary>
    void Register<T>(object service) where T : class;
}
