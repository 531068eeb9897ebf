namespace Spindrift.Dormant;

/// <summary>Fades a canvas group, or that of an object. The alpha stays between the start and end values.</summary>
public class CoroutinePlinthUIAlphaTweenDescr : CoroutineTweenDescr
{
    readonly CanvasGroup? _canvas;
    readonly float _from, _to;

    public CoroutinePlinthUIAlphaTweenDescr(
        EngineObject? target, float from, float to, float startDelay, float duration, Curve animCurve, bool ignoreTimeScale)
        : base(startDelay, duration, animCurve, ignoreTimeScale)
    {
        (_canvas, _from, _to) = (target as CanvasGroup ?? (target as SceneObject)?.Get<CanvasGroup>(), from, to);
        if (_canvas != null) _canvas.Alpha = from;
        else DebugConsole.LogConsoleOnly($"There is no tweenTarget {target}", LogLevel.Error);
    }

    protected override IEnumerator TweenCoroutine()
    {
        if (Life.Alive(_canvas)) yield return null;
        yield return Fade(alongside: null);
    }

    /// <summary>Called with the faded object and the elapsed share of the time; null at the end.</summary>
    protected IEnumerator Fade(Action<SceneObject, float?>? alongside)
    {
        if (Life.Alive(_canvas))
        {
            for (var elapsed = 0f; elapsed < duration;)
            {
                yield return null;
                if (_canvas.IsDestroyed) yield break;
                if (IsPaused) continue;
                _canvas.Alpha = float.Lerp(_from, _to, Math.Clamp(animCurve.At(elapsed / duration), 0, 1));
                alongside?.Invoke(_canvas.Object, elapsed / duration);
                elapsed += ignoreTimeScale ? Time.UnscaledDelta : Time.Delta;
            }
            _canvas.Alpha = _to;
            alongside?.Invoke(_canvas.Object, null);
        }
        Complete();
    }
}
