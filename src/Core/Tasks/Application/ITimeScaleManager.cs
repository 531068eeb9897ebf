namespace Spindrift.Core;

/// <summary>Sets how fast game time passes. Several may ask for a scale at once; what comes of it is up to the manager.</summary>
public interface ITimeScaleManager
{
    void Set(object? source, float scale);

    void Remove(object? source);
}
