using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Fades an object's canvas group and scales the object. The scale may overshoot its end values.</summary>
public sealed class CustomAlphaAndScaleTweenerDescrPlinthUI(
    SceneObject? go, float from, float to, float startDelay, float duration, Curve animCurve,
    float scaleFrom, float scaleTo, Curve scaleCurve, bool ignoreTimeScale)
    : CoroutinePlinthUIAlphaTweenDescr(go, from, to, startDelay, duration, animCurve, ignoreTimeScale)
{
    public float ScaleFrom = scaleFrom, ScaleTo = scaleTo;

    protected override IEnumerator TweenCoroutine() =>
        Fade((o, gone) => o.Scale = new Vector3(gone is { } t ? float.Lerp(ScaleFrom, ScaleTo, scaleCurve.At(t)) : ScaleTo));
}
