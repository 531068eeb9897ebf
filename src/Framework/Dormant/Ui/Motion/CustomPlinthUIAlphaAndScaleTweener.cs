namespace Spindrift.Dormant;

/// <summary>Fades an object's canvas group and scales the object, each with its own curve.</summary>
public sealed class CustomPlinthUIAlphaAndScaleTweener : CustomTweener
{
    public float from, to, scaleFrom, scaleTo;
    public Curve scaleCurve = Curve.Line(0, 1);

    public override CustomTweenDescr TweenTarget(EngineObject? target) => new CustomAlphaAndScaleTweenerDescrPlinthUI(
        target as SceneObject, from, to, startDelay, duration, animCurve, scaleFrom, scaleTo, scaleCurve, ignoreTimeScale);
}
