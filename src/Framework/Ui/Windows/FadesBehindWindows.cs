namespace Spindrift.Framework;

/// <summary>Fades out part of the screen while a window is open, or part of a window while another is open above it.</summary>
public sealed class FadesBehindWindows : Component
{
    CanvasGroup _group = null!;
    IUIDisplayWindow? _window;

    protected override void Wake() =>
        (_group, _window) = (Object.Get<CanvasGroup>() ?? Object.AddNew<CanvasGroup>(), Object.GetAbove<IUIDisplayWindow>());

    protected override void LateUpdate()
    {
        var open = OpenPopups.Current;
        var isBehind = _window is null ? open.IsAnyOpen : open.TopWindow is { } top && top != _window;
        var alpha = isBehind ? 0 : 1;
        if (_group.Alpha == alpha) return;
        var step = Time.UnscaledDelta / Motion.FadeTime;
        _group.Alpha = Math.Clamp(alpha, _group.Alpha - step, _group.Alpha + step);
    }
}
