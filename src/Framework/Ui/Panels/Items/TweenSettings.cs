using System.Numerics;

namespace Spindrift.Framework;

public class TweenSettings : SettingsAsset
{
    public float ForwardDuration = 0.32f;

    /// <summary>Delay in seconds between neighbours in a column.</summary>
    public float ForwardDelay = 0.04f;

    public Curve CurveForward = Motion.Overshoot;
}

public class TweenPanelPositionSettings : TweenSettings
{
    /// <summary>How far items move to hide: at the sides, the top and the bottom.</summary>
    public float HorizontalDeltaMove = 260, VerticalDeltaMove = 180, BottomDeltaMove = 280;

    public float ReverseDuration = 0.26f;

    /// <summary>Played backwards. With the same curve in both directions, an item that turns back midway does not jump.</summary>
    public Curve PositionCurveReverse = Motion.Overshoot;
}

public sealed class TweenPanelPositionAndScaleSettings : TweenPanelPositionSettings
{
    static readonly Curve s_settling = new(new CurveKey(0, 0, Out: 3), new CurveKey(1, 1));

    public Vector3 VerticalScaleFrom = Vector3.One, VerticalScaleTo = Vector3.One;

    /// <summary>In a wide window the side items cannot slide behind an edge, so they shrink to nothing instead.</summary>
    public Vector3 HorizontalScaleFrom = Vector3.Zero, HorizontalScaleTo = Vector3.One;

    public float ForwardScaleDuration = 0.32f, ReverseScaleDuration = 0.26f;
    public Curve ForwardScaleCurve = s_settling, ReverseScaleCurve = s_settling;
}
