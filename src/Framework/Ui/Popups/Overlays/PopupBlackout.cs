namespace Spindrift.Framework;

/// <summary>
/// The shared dark layer of windows and popups. It lies directly behind the front one of those that need it, so it never gets darker for
/// several.
/// </summary>
public class PopupBlackout : GUILocker
{
    public CanvasGroup? canvasGroup;

    readonly Dictionary<object, SceneObject?> _holders = [];
    readonly Shade _shade = new() { TakesTouches = true };
    SceneObject? _trace, _front;

    /// <summary>Returns the layer for a parent of windows, created on first use.</summary>
    public static PopupBlackout Under(SceneObject parent)
    {
        foreach (var child in parent.Children)
            if (child.Get<PopupBlackout>() is { } found) return found;
        var made = new PopupBlackout { _anim = Fading(Motion.FadeTime) };
        made.Hang(parent, "Dark", made._shade);
        made.canvasGroup = made.Object.Get<CanvasGroup>();
        return made;
    }

    /// <param name="front">The object to place the layer behind; null if it does not exist yet.</param>
    public void Hold(object holder, SceneObject? front)
    {
        _holders[holder] = front;
        if (!Object.ActiveSelf) Object.SiblingIndex = int.MaxValue;
        TakePlace();
        Show();
    }

    public void Release(object holder)
    {
        if (!_holders.Remove(holder)) return;
        if (_holders.Count == 0) Hide();
        else TakePlace();
    }

    public void TweenAlpha(float to, float time) => canvasGroup?.FadeTo(to, time).Unscaled();

    internal override void TakePlace()
    {
        if (Object.Parent is not { Active: true } parent) return;
        var front = parent.Children.LastOrDefault(_holders.ContainsValue);
        if (front is null) return;
        var (from, to) = (Object.SiblingIndex, front.SiblingIndex);
        var passed = parent.Children.Take(Math.Min(from, to + 1)..Math.Max(from, to));
        if (Object.ActiveSelf && front != _front && passed.Any(IsSeen)) LeaveTrace(parent);
        Object.SiblingIndex = front.SiblingIndex - (Object.SiblingIndex < front.SiblingIndex ? 1 : 0);
        _front = front;
    }

    protected override void Wake()
    {
        base.Wake();
        SceneComponentProvider.RegisterComponent(typeof(PopupBlackout), this);
    }

    protected override void Update()
    {
        if (_shade.Share == 1) return;
        _shade.Share = MathF.Min(1, _shade.Share + Time.UnscaledDelta / Motion.FadeTime);
        if (_shade.Share == 1) Disable();
    }

    protected override void Disable()
    {
        _shade.Share = 1;
        _trace?.ActiveSelf = false;
    }

    static bool IsSeen(SceneObject o) => o.ActiveSelf && o.Get<IUIDisplayWindow>() != null;

    /// <summary>
    /// Moves the darkness gradually from the old position to the new one, so that objects between them darken or brighten smoothly.
    /// </summary>
    void LeaveTrace(SceneObject parent)
    {
        if (_trace is null) parent.Add(_trace = new Shade { Completes = _shade }.In(Box.Fill()));
        _trace.SiblingIndex = Object.SiblingIndex;
        _trace.ActiveSelf = true;
        _shade.Share = 0;
    }

    sealed class Shade : Drawable, IColored
    {
        /// <summary>How much of the darkness has moved here, from 0 to 1.</summary>
        internal float Share = 1;

        /// <summary>The layer whose missing darkness this one provides.</summary>
        internal Shade? Completes;

        public Color Color { get; set; } = Color.Clear;

        float Whole => Palette.Dim.A * Color.A;

        protected override void Draw(Painter painter)
        {
            var alpha = Completes is { } other ? 1 - (1 - other.Whole) / (1 - other.Whole * other.Share) : Whole * Share;
            painter.Fill(Object.Box!.Rect, Palette.Abyss0.Fade(alpha));
        }
    }
}
