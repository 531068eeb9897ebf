using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.Legacy;

/// <summary>The game runs at the product of what everybody asks for. Whoever was destroyed without taking its request back asks no more.</summary>
public sealed class TimeScales : ITimeScale
{
    readonly Dictionary<object, float> _asked = [];

    public TimeScales() => Game.Current.Scenes.ActiveChanged += _ => Apply();

    public void Set(object source, float scale)
    {
        _asked[source] = scale;
        Apply();
    }

    public void Remove(object source)
    {
        if (_asked.Remove(source)) Apply();
    }

    void Apply()
    {
        var product = 1f;
        foreach (var (source, scale) in _asked)
        {
            if (Life.Alive(source)) product *= scale;
            else _asked.Remove(source);
        }
        Time.Scale = product;
    }
}
