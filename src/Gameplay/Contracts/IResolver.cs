namespace Spindrift.Gameplay;

/// <summary>The services that the application offers to a run, by their interface.</summary>
public interface IResolver
{
    /// <summary>The service registered for the type; null when nobody provides it.</summary>
    T? I<T>() where T : class;

    /// <summary>Keeps the service under the type, in place of an earlier one.</summary>
    void Register<T>(object service) where T : class;
}
