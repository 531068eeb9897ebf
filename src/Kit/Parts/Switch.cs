using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A toggle with a sliding knob, drawn for a box of 116 x 62.</summary>
public sealed class Switch : Toggle
{
    const float SlideTime = 0.12f;

    [Stored] ToggleFace? _face;

    public Switch() { }

    public Switch(Action<bool> changed) => Changed = changed;

    protected override void Wake()
    {
        base.Wake();
        if (_face is null) Object.Add(_face = new ToggleFace());
    }

    protected override void Enable() => _face!.Value = Value ? 1 : 0;

    protected override void LateUpdate()
    {
        var to = Value ? 1 : 0;
        if (_face!.Value == to) return;
        var step = Time.UnscaledDelta / SlideTime;
        _face.Value = Math.Clamp(to, _face.Value - step, _face.Value + step);
    }
}
