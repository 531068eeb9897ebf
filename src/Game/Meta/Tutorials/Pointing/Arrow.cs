using System.Numerics;

namespace Spindrift.Meta;

/// <summary>A hand that taps at the button to press. The origin of its object is the fingertip.</summary>
public sealed class Arrow : Component
{
    /// <summary>The distance from the fingertip to the cuff.</summary>
    public const float Length = 170;

    /// <summary>How far the hand is drawn back during one tap, from 0 to 1.</summary>
    public Curve curve = Curve.Through((0, 0), (0.55f, 1), (1, 0));

    public float speed = 1.1f, amplitude = 34;

    readonly SceneObject rt = new Icon("hand").In(Box.Of(Length, Length));
    readonly CanvasGroup cg = new() { Alpha = 0, BlocksTouches = false };
    float t;

    public Arrow() => this.In(Box.Of(0, 0), rt).With(cg);

    public bool IsShown => IsOn && cg.Alpha > 0;

    /// <summary>The object at which the hand points.</summary>
    public SceneObject? Target { get; internal set; }

    public void Show() => (cg.Alpha, t) = (1, 0);

    public void Hide() => cg.Alpha = 0;

    protected override void Update()
    {
        if (!IsShown) return;
        t = (t + Time.UnscaledDelta * speed) % 1;
        var back = curve.At(t);
        // The finger is slightly left of the centre in the picture.
        rt.Box!.Place = new Vector2(Length * 0.09f, -Length * 0.46f - back * amplitude);
        rt.Scale = new Vector3(0.94f + 0.06f * back);
    }
}
