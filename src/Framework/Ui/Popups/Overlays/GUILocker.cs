namespace Spindrift.Framework;

public abstract class AbstractGUILocker : Component;

/// <summary>An overlay that blocks all touches while it is shown.</summary>
public class GUILocker : AbstractGUILocker
{
    /// <summary>
    /// Drawing order of the locks: above tutorials and rewards, below the scene curtain and everything shown by outside services.
    /// </summary>
    const int LockOrder = 50;

    /// <summary>Animates the overlay's appearance; played backwards to hide it.</summary>
    public Tweener? _anim;

    public event Action<GUILocker>? DestroyedEvent;

    public bool isShowed { get; private set; }

    public static GUILocker Invisible(SceneObject parent) => new GUILocker().Lock(parent, "Lock", new Image { Color = Color.Clear });

    /// <summary>Creates a lock with a busy indicator, which appears after a delay so that short waits do not flicker.</summary>
    public static GUILocker Busy(SceneObject parent)
    {
        var locker = new GUILocker { _anim = Fading(0.4f, Curve.Through((0, 0), (0.5f, 0), (1, 1))) };
        return locker.Lock(parent, "Busy", new BusyFace { Color = Color.Clear, Radius = 64, Dims = 0.4f, TakesTouches = true });
    }

    public void Show()
    {
        if (isShowed) return;
        Switch(true);
        Object.ActiveSelf = true;
        _anim?.PlayForward();
    }

    /// <summary>Hides the overlay. Touches pass through at once, even while it fades.</summary>
    public void Hide()
    {
        if (!isShowed) return;
        Switch(false);
        if (_anim is null) OnAnimComplete();
        else _anim.PlayBackward();
    }

    public void OnAnimComplete()
    {
        if (!isShowed) Object.ActiveSelf = false;
    }

    /// <summary>Moves the overlay to its position among its siblings.</summary>
    internal virtual void TakePlace() => Object.SiblingIndex = int.MaxValue;

    private protected static Tweener Fading(float seconds, Curve? curve = null) =>
        new ColorTweener { From = Color.White.Fade(0), Duration = seconds, Curve = curve, IsUnscaled = true, Enabled = false };

    private protected GUILocker Hang(SceneObject parent, string name, Drawable face)
    {
        var overlay = new SceneObject(name, Box.Fill()) { face, new CanvasGroup(), this };
        parent.Add(_anim is null ? overlay : overlay.With(_anim));
        return this;
    }

    protected override void Wake()
    {
        _anim?.Finished += OnAnimComplete;
        OnAnimComplete();
    }

    protected override void Destroyed() => Events.Tell(DestroyedEvent, this);

    GUILocker Lock(SceneObject parent, string name, Drawable face)
    {
        Hang(parent, name, face).Object.Add(new Canvas { Order = LockOrder });
        return this;
    }

    void Switch(bool isOn)
    {
        isShowed = isOn;
        Object.Get<CanvasGroup>()?.BlocksTouches = isOn;
    }
}
