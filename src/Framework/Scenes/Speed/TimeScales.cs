namespace Spindrift.Framework;

/// <summary>Lets gameplay request a time scale, combined with other requests.</summary>
public sealed class TimeScales(ITimeScaleManager manager) : ITimeScale
{
    public void Set(object source, float scale) => manager.Set(source, scale);

    public void Remove(object source) => manager.Remove(source);
}
