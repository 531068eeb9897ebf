using System.Numerics;

namespace Spindrift.Meta;

/// <summary>
/// Explains a screen in a few steps. A tap anywhere leads to the next one. It covers the screen as soon as it is created, and shows the
/// object of the current step brightly above the cover.
/// </summary>
public sealed class TutorialIntro : Component, IClickHandler, IBackReceiver
{
    const float FadeDuration = 0.25f, BubbleWidth = 940, BubblePadX = 40, BubblePadTop = 30, BubbleIcon = 64, TextBesideIcon = 132,
        HintHeight = 46, HintBottom = 22, TextToHint = 12;

    public enum Icon { None, Balls, Bar, Stopwatch, BallLost, Ring, Trophy }

    /// <param name="text">The text to show. Parts in square brackets get the accent colour, parts in braces are red.</param>
    public readonly record struct Step(string text)
    {
        /// <summary>The object that stays bright and can still be touched.</summary>
        public SceneObject? lift { get; init; }

        public SceneObject?[]? lifts { get; init; }

        public Action? enter { get; init; }

        /// <summary>Called when the step ends for any reason.</summary>
        public Action? exit { get; init; }

        /// <summary>A label that is copied above the cover, scaled by <see cref="copyScale"/> around <see cref="copyRoot"/>.</summary>
        public Label? copy { get; init; }

        public SceneObject? copyRoot { get; init; }

        public Func<float>? copyScale { get; init; }

        /// <summary>Whether the balls of the field are marked. The rival's ball in a duel also needs <see cref="withBot"/>.</summary>
        public bool balls { get; init; }

        public bool withBot { get; init; }

        public Icon icon { get; init; }
    }

    /// <summary>The pictures for the values of <see cref="Icon"/>, starting at <see cref="Icon.Balls"/>.</summary>
    public string[] m_icons = [Icons.KindBall, Icons.Xp, Icons.Stopwatch, Icons.Heart, Icons.TabHome, Icons.Trophy];

    public float m_dimAlpha = 0.85f, m_bubbleY = -560;

    readonly CanvasGroup m_group = new();
    readonly Spotlight m_backdrop = new() { Darkness = 1 };
    readonly Kit.Icon m_bubbleIcon = new();
    readonly Label m_bubbleText = Fonts.Body(48).Tells(), m_bubbleHint = Fonts.Label(32, Palette.Foam).Says().Shrinks();
    readonly Label copyText = new() { Enabled = false };
    readonly BallMarks ballMarks = new();
    readonly SceneObject m_bubble;

    /// <summary>The highlighted objects with their former canvas settings. A canvas raises an object without changing its layout.</summary>
    readonly List<(Canvas Canvas, int Order, bool Enabled)> lifted = [];

    Step _step;
    Action? onDone;
    bool waitingTap;

    public TutorialIntro()
    {
        m_bubble = new PanelFace().In(Box.Of(BubbleWidth, 0),
            m_bubbleText.At(0, 0, 0, 0), m_bubbleIcon.At(0, 0, 0, 0), m_bubbleHint.At(0, 0, 0, 0));
        m_bubble.ActiveSelf = false;
        this.In(Box.Fill(), m_backdrop.Object, ballMarks.In(Box.Fill()), copyText.In(Box.Of(0, 0)), m_bubble).With(m_group);
    }

    /// <summary>Whether the steps are being shown: from <see cref="Begin"/> until <see cref="Finish"/>.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Creates an explanation with the usual look.</summary>
    public static TutorialIntro Template() => new();

    /// <param name="onDone">Called once, when the explanation ends or its parent is destroyed.</param>
    public static TutorialIntro Show(Func<TutorialIntro> template, SceneObject parent, Action? onDone)
    {
        var intro = template();
        intro.onDone = onDone;
        parent.Add(intro.Object);
        return intro;
    }

    public void Begin(Step[] steps, Color accent, string tapHint, float? bubbleY = null)
    {
        if (IsRunning) return;
        (m_bubbleY, m_bubbleHint.Text, ballMarks.Accent, IsRunning) = (bubbleY ?? m_bubbleY, tapHint, accent, true);
        Run(Explain(steps, accent));
    }

    public void Finish()
    {
        StopRoutines();
        Object.Destroy();
        End();
    }

    public void Dismiss() => Finish();

    public void SetBackdropAlpha(float a) => m_backdrop.Darkness = a;

    int IClickHandler.Weight => 1;

    void IClickHandler.Click(Pointer finger) => waitingTap = false;

    /// <summary>The back key counts as a tap, since a window that it opened would lie below the cover.</summary>
    bool IBackReceiver.Back()
    {
        waitingTap = false;
        return true;
    }

    protected override void Enable() => BackKey.Add(this);

    protected override void Disable() => BackKey.Remove(this);

    protected override void LateUpdate()
    {
        UpdateCopy();
        m_bubbleHint.Color = Palette.Foam.Fade(0.7f + 0.3f * MathF.Sin((float)Time.UnscaledNow * 4));
    }

    protected override void Destroyed()
    {
        if (!Game.Current.IsQuitting) End();
    }

    void End()
    {
        IsRunning = false;
        Drop();
        (var done, onDone) = (onDone, null);
        Events.Tell(done);
    }

    IEnumerator Explain(Step[] steps, Color accent)
    {
        for (var i = 0; i < steps.Length; i++)
        {
            Drop();
            var step = _step = steps[i];
            Lift(step.lift);
            foreach (var item in step.lifts ?? []) Lift(item);
            Events.Tell(step.enter);
            ShowBubble(SpeechBubble.Marked(step.text, accent), (int)step.icon - 1);
            ballMarks.Mark(step.balls, step.withBot);
            if (i == 0) yield return Object.Count(1, m_dimAlpha, FadeDuration, SetBackdropAlpha).Unscaled();
            for (waitingTap = true; waitingTap;) yield return null;
        }
        (_step, m_group.BlocksTouches) = (_step with { copy = null }, false);
        ballMarks.Mark(balls: false, withBot: false);
        yield return m_group.Fade(visible: false, FadeDuration);
        Finish();
    }

    void Lift(SceneObject? item)
    {
        if (item.Live() is not { Active: true, Box: not null }) return;
        if (item!.Get<Canvas>() is not { } canvas) item.Add(canvas = new Canvas { Enabled = false });
        lifted.Add((canvas, canvas.Order, canvas.Enabled));
        (canvas.Order, canvas.Enabled) = ((Object.GetAbove<Canvas>()?.Order ?? 0) + 1, true);
    }

    void Drop()
    {
        for (var i = lifted.Count - 1; i >= 0; i--)
            if (lifted[i].Canvas.Live() is { } canvas) (canvas.Order, canvas.Enabled) = (lifted[i].Order, lifted[i].Enabled);
        lifted.Clear();
        (var exit, _step) = (_step.exit, default);
        Events.Tell(exit);
    }

    void ShowBubble(string text, int icon)
    {
        var hasIcon = m_bubbleIcon.Enabled = icon >= 0 && icon < m_icons.Length;
        if (hasIcon) m_bubbleIcon.Name = m_icons[icon];
        m_bubble.ActiveSelf = true;
        (m_bubbleText.Text, m_bubbleText.Align) = (text, hasIcon ? TextAlign.Left : TextAlign.Centre);
        var inset = hasIcon ? TextBesideIcon : BubblePadX;
        var width = BubbleWidth - inset - BubblePadX;
        var height = m_bubbleText.PreferredHeight(width);
        var hintAt = BubblePadTop + height + TextToHint;
        (m_bubble.Box!.SizeDelta, m_bubble.Box.Place) = (new(BubbleWidth, hintAt + HintHeight + HintBottom), new(0, m_bubbleY));
        m_bubbleText.Object.In(inset, BubblePadTop, width, height);
        m_bubbleIcon.Object.In(BubblePadX, BubblePadTop + (height - BubbleIcon) / 2, BubbleIcon, BubbleIcon);
        m_bubbleHint.Object.In(BubblePadX, hintAt, BubbleWidth - 2 * BubblePadX, HintHeight);
        m_bubble.PopIn();
    }

    void UpdateCopy()
    {
        var source = _step.copy.Live();
        copyText.Enabled = source is { IsOn: true, Object.Box.Size.X: > 0 };
        if (!copyText.Enabled) return;
        var (scale, size) = (_step.copyScale?.Invoke() ?? 1, source!.Object.Box!.Size);
        (copyText.Style, copyText.Size, copyText.SmallestSize) = (source.Style, source.Size, source.SmallestSize);
        (copyText.Text, copyText.Color, copyText.Margins) = (source.Text, source.Color with { A = 1 }, source.Margins);
        (copyText.Align, copyText.Wraps, copyText.HasTags) = (source.Align, source.Wraps, source.HasTags);
        copyText.Anchor = scale > 1.001f ? TextAnchor.Top : source.Anchor;
        var area = TutorialTargets.RectIn(Object, source.Object);
        var root = _step.copyRoot.Live() is { Box: not null } around ? TutorialTargets.RectIn(Object, around).Centre : area.Centre;
        (copyText.Object.Box!.SizeDelta, copyText.Object.Box.Place) = (size, root + scale * (area.Centre - root));
        copyText.Object.Scale = new Vector3(scale * area.Width / size.X);
    }
}
