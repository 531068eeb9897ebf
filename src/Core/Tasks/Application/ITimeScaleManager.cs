namespace Spindrift.Core;

/// <summary>Sets how fast game time passes. Several callers may set a scale at once; the manager decides how they combine.</summary>
public interface ITimeScaleManager
{
    void Set(object? source, float scale);

    void Remove(object? source);
}
