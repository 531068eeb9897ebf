using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The pulse of whatever something has flown to. It stays on its object, since arrivals come many times a second.</summary>
public sealed class Swell : Component
{
    float _power, _age;

    public static void Play(SceneObject o, float power = 1)
    {
        var swell = o.Get<Swell>() ?? o.AddNew<Swell>();
        // One that is on its way down turns back where it is, so that a stream of arrivals does not flicker.
        var age = swell.Enabled ? MathF.Min(swell._age, Motion.PulseTime - swell._age) : 0;
        (swell._power, swell._age, swell.Enabled) = (power, age, true);
    }

    protected override void Update()
    {
        _age += Time.UnscaledDelta;
        var size = Motion.Pulse(_age, _power);
        Object.Scale = new Vector3(size, size, 1);
        if (_age >= Motion.PulseTime) Enabled = false;
    }
}
