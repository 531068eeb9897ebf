namespace Spindrift.Framework;

/// <summary>Fades out part of the screen while a window is open.</summary>
public sealed class FadesBehindWindows : Component
{
    CanvasGroup _group = null!;

    protected override void Wake() => _group = Object.Get<CanvasGroup>() ?? Object.AddNew<CanvasGroup>();

    protected override void LateUpdate()
    {
        var alpha = OpenPopups.Current.IsAnyOpen ? 0 : 1;
        if (_group.Alpha == alpha) return;
        var step = Time.UnscaledDelta / Motion.FadeTime;
        _group.Alpha = Math.Clamp(alpha, _group.Alpha - step, _group.Alpha + step);
    }
}
