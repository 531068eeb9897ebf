namespace Spindrift.Framework;

/// <summary>For where nobody may change the speed of the game.</summary>
public sealed class NullTimeScaleManager : ITimeScaleManager
{
    public void Set(object? source, float scale) { }

    public void Remove(object? source) { }
}
