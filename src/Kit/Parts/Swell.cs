using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// Makes an object swell for a moment when something has flown to it. It stays on the object, since arrivals come many times a second.
/// </summary>
public sealed class Swell : Component
{
    float _power, _age;

    public static void Play(SceneObject o, float power = 1)
    {
        var swell = o.Get<Swell>() ?? o.AddNew<Swell>();
        // A swell that is already shrinking grows again from its present size, so that many arrivals do not flicker.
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
