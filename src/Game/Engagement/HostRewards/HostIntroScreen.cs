/*
 * Builds and animates the intro windows for host rewards. Layout creates the parts once and wires
 * the main button to Act, which subclasses may override; OpenedElement then fades the parts in.
 * The shortcut window adds a request to its service, and blocks its buttons until an answer or a
 * timeout closes the window.
 */
using Spindrift.Meta;

namespace Spindrift.Engagement;

/// <summary>
/// Explains in three steps how to earn a reward of the host platform. Title, steps and buttons appear one after the other.
/// </summary>
/// <param name="texts">The prefix of all text keys.</param>
public abstract class HostIntroScreen(string texts, string[] stepIcons) : UIDisplayWindow
{
    const float TitleToBlocksDelay = 0.45f, BlockStagger = 0.3f, BlocksToButtonGap = 0.5f, ButtonToCrossGap = 0.4f;

    SceneObject _title = null!, _close = null!, _cross = null!;
    SceneObject[] _blocks = [];

    protected PushButton ActionButton { get; } = new() { IsDisplay = true, TextSize = 72 };

    protected bool ButtonsWork
    {
        // Needs the objects that Layout creates, so it must not be used before the layout exists.
        set => ActionButton.Interactable = _close.Get<Button>()!.Interactable = _cross.Get<Button>()!.Interactable = value;
    }

    protected virtual void Act() => HideWindow();

    protected sealed override SceneObject Layout()
    {
        ActionButton.Clicked = Act;
        _title = Panels.Title().In(Box.Of(720, 114)).Key(texts + "_title");
        _blocks = [.. stepIcons.Select(Block)];
        _close = Panels.Link(HideWindow).Key("host_later");
        var panel = Panels.Of(new Insets(Panels.Margin, 52, Panels.Margin, 48), spacing: 36,
            _title,
            new Column { Spacing = 20 }.In(Box.Across(), _blocks),
            ActionButton.In(Box.Of(560, 144)).Named("Action").Key(texts + "_action"),
            _close).Closable(HideWindow);
        _cross = panel.Find("Close")!;
        return panel;
    }

    protected override void OpenedElement()
    {
        FadeIn(_title, 0);
        for (var i = 0; i < _blocks.Length; i++) FadeIn(_blocks[i], TitleToBlocksDelay + BlockStagger * i);
        // With three steps, the blocks start at 0.45, 0.75 and 1.05 s, the action button at 1.55
        // s, and both ways to close at 1.95 s.
        var buttonDelay = TitleToBlocksDelay + BlockStagger * (_blocks.Length - 1) + BlocksToButtonGap;
        ActionButton.Breathes = false;
        FadeIn(ActionButton.Object, buttonDelay, () => ActionButton.Breathes = true);
        FadeIn(_close, buttonDelay + ButtonToCrossGap);
        FadeIn(_cross, buttonDelay + ButtonToCrossGap);
    }

    static void FadeIn(SceneObject o, float delay, Action? done = null)
    {
        // A part that a subclass has hidden is skipped, and its callback never runs. A hidden
        // action button therefore does not start to breathe.
        if (!o.ActiveSelf) return;
        var group = o.Get<CanvasGroup>() ?? o.AddNew<CanvasGroup>();
        PopupIntroAnimation.Hide(group);
        group.Interactable = true;          // or else buttons would fade in looking disabled
        PopupIntroAnimation.FadeScaleIn(group, delay, onComplete: done);
    }

    /// <summary>
    /// The index starts at zero but the text keys at one: the first step of "host_revisit" uses
    /// "host_revisit_step1".
    /// </summary>
    SceneObject Block(string icon, int index)
    {
        var words = Fonts.Body(42).Tells().Shrinks(28);
        words.Anchor = TextAnchor.Middle;
        return new WellFace().In(Box.Across(164),
            new Icon(icon).In(Box.On(0, 0.5f, 108, 108, x: 88)), words.In(Box.Fill(176, 12, 30, 12)).Key($"{texts}_step{index + 1}"));
    }
}

public sealed class RevisitFromProfileScreen() : HostIntroScreen("host_revisit", [Icons.Player, Icons.Rings, Icons.Gift]);

public sealed class HomeScreenShortcutScreen() : HostIntroScreen("host_shortcut", [Icons.Home, Icons.Rings, Icons.Gift])
{
    const float AddAnswerTimeout = 3, LongestFrame = 0.1f;

    readonly HomeScreenShortcut _service = Resolver.Need<HomeScreenShortcut>();
    bool _isAdding;

    public void Add()
    {
        // The flag is set before the service is called, because the service may answer within the
        // call. FinishAdding would otherwise ignore that answer and leave the window open until
        // the timeout.
        if (_isAdding) return;
        (_isAdding, ButtonsWork) = (true, false);
        Run(WatchForAnswer());
        _service.AddShortcut(_ => FinishAdding());
    }

    protected override void Act() => Add();

    protected override void OpenedElement()
    {
        (_isAdding, ButtonsWork) = (false, true);
        // Paired with the removal in ClosedElement; without it, each reopening would add another
        // handler to the service.
        _service.Changed += Refresh;
        // Must precede the base call, which fades in only the parts that are active at that
        // moment.
        Refresh();
        base.OpenedElement();
    }

    protected override void ClosedElement() => _service.Changed -= Refresh;

    void Refresh() => ActionButton.Object.ActiveSelf = _service.CanAddShortcut;

    /// <summary>
    /// Reached from both the answer and the timeout; the flag lets only the first one close the
    /// window. The result of the request is not used.
    /// </summary>
    void FinishAdding()
    {
        if (!_isAdding) return;
        (_isAdding, ButtonsWork) = (false, true);
        HideWindow();
    }

    /// <summary>Waits for the host's answer for a limited time. Time in the host's own dialog, without frames, does not count.</summary>
    IEnumerator WatchForAnswer()
    {
        // Each frame adds at most 0.1 s, so a 20 s pause counts as 0.1 s. At 5 frames per second,
        // the 3 s limit lasts about 6 real seconds.
        for (var waited = 0f; _isAdding && waited < AddAnswerTimeout; waited += MathF.Min(Time.UnscaledDelta, LongestFrame))
            yield return null;
        if (_isAdding) Log.Warning("[HomeScreenShortcut] No answer from AddShortcut, closing the popup.");
        FinishAdding();
    }
}
