using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A switch for settings, 116 x 62.</summary>
public sealed class SwitchToggle : Toggle
{
    const float SlideTime = 0.14f;

    [Stored] ToggleFace? _face;

    protected override void Wake()
    {
        base.Wake();
        if (_face is null) Object.Add(_face = new ToggleFace());
        _face.Value = Value ? 1 : 0;
    }

    protected override void LateUpdate()
    {
        var goal = Value ? 1 : 0;
        if (_face!.Value == goal) return;
        var step = Time.UnscaledDelta / SlideTime;
        _face.Value = MathF.Abs(goal - _face.Value) <= step ? goal : _face.Value + MathF.CopySign(step, goal - _face.Value);
    }
}
