using System.Numerics;

namespace Spindrift.Meta;

/// <summary>The hand that taps at what is to be pressed. Its object stands at the tip of the finger.</summary>
public sealed class Arrow : Component
{
    /// <summary>From the fingertip to the cuff.</summary>
    public const float Length = 170;

    /// <summary>How far it is drawn back, over one tap.</summary>
    public Curve curve = Curve.Through((0, 0), (0.55f, 1), (1, 0));

    public float speed = 1.1f, amplitude = 34;

    readonly SceneObject rt = new Icon("hand").In(Box.Of(Length, Length));
    readonly CanvasGroup cg = new() { Alpha = 0, BlocksTouches = false };
    float t;

    public Arrow() => this.In(Box.Of(0, 0), rt).With(cg);

    public bool IsShown => IsOn && cg.Alpha > 0;

    /// <summary>What it was last put to.</summary>
    public SceneObject? Target { get; internal set; }

    public void Show() => (cg.Alpha, t) = (1, 0);

    public void Hide() => cg.Alpha = 0;

    protected override void Update()
    {
        if (!IsShown) return;
        t = (t + Time.UnscaledDelta * speed) % 1;
        var back = curve.At(t);
        // In the picture the finger stands a little left of the middle.
        rt.Box!.Place = new Vector2(Length * 0.09f, -Length * 0.46f - back * amplitude);
        rt.Scale = new Vector3(0.94f + 0.06f * back);
    }
}
