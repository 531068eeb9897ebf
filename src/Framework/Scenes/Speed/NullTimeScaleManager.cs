namespace Spindrift.Framework;

/// <summary>For contexts in which the game's speed cannot be changed.</summary>
public sealed class NullTimeScaleManager : ITimeScaleManager
{
    public void Set(object? source, float scale) { }

    public void Remove(object? source) { }
}
