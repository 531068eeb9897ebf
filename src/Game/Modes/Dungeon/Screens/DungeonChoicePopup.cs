using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>
/// A question with one or two answers, or a list of rules. Each request calls back exactly once: if the popup is closed, replaced or cannot
/// be shown, it counts as dismissed. Only if its scene ends is there no callback.
/// </summary>
public sealed class DungeonChoicePopup : UIDisplayWindow
{
    const float RuleIcon = 52, RuleIconGap = 26, RuleSpacing = 30, RuleFontSize = 40;

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, "DungeonChoicePopup");

    /// <param name="icon">One of <see cref="Icons"/>, or empty.</param>
    /// <param name="text">Text in square brackets has the mode's colour, text in braces is red.</param>
    /// <param name="tinted">Whether the icon has the colour of the title.</param>
    /// <param name="color">Colour of icon and text.</param>
    public sealed record Rule(string icon, string text, bool tinted = false, float iconSize = 0, Color? color = null);

    sealed record Request(string title, string body, string first, Action? onFirst, Action? onDismiss)
    {
        public string second { get; init; } = "";

        public Action? onSecond { get; init; }

        public Color? titleColor { get; init; }

        public bool textOnly { get; init; }

        public Rule[]? rules { get; init; }
    }

    readonly SceneObject _root = new("Choice", Box.Fill());
    Request? _shown;

    /// <param name="second">Text of the second button; empty for a single one.</param>
    /// <param name="onDismiss">If null, <paramref name="onFirst"/> is called.</param>
    /// <param name="textOnly">Whether to leave out the gate above the title.</param>
    public static void Show(
        string title, string body, string first, Action? onFirst, string second = "", Action? onSecond = null, Action? onDismiss = null,
        Color? titleColor = null, bool textOnly = false) =>
        Ask(new Request(title, body, first, onFirst, onDismiss ?? onFirst)
        {
            second = second, onSecond = onSecond, titleColor = titleColor, textOnly = textOnly,
        });

    public static void ShowRules(string title, Color modeColor, IEnumerable<Rule> rules, string ok, Color? titleColor = null) =>
        Ask(new Request(title, "", ok, onFirst: null, onDismiss: null)
        {
            titleColor = titleColor ?? modeColor, textOnly = true,
            rules = [.. rules.Select(rule => rule with { text = SpeechBubble.Marked(rule.text, modeColor) })],
        });

    /// <summary>Registers the popup. Both kinds of dungeon call this, since either may be missing.</summary>
    internal static void Declare()
    {
        foreach (var known in WindowsList.Links)
            if (known.shortName == Link.shortName) return;
        WindowsList.Add<DungeonChoicePopup>(Link);
    }

    protected override SceneObject Layout() => _root;

    protected override void ClosedElement()
    {
        if (Object.Active && !Game.IsQuitting) Dismiss();
    }

    static void Ask(Request request) =>
        NeededWindow.Show<DungeonChoicePopup>(Link, popup => popup.Fill(request), () => Events.Tell(request.onDismiss));

    static SceneObject Art() => new("Art", Box.Across(216))
    {
        new GlowFace { Color = Palette.Mint.Fade(0.25f), Blur = 110 }.In(Box.Of(200, 200)), new Icon(Icons.Gate).In(Box.Of(200, 200)),
    };

    static SceneObject Body(string text) =>
        Fonts.BodyLight(40, Palette.Lamp).Tells(text, TextAlign.Centre).In(Box.Across());

    static SceneObject Rules(Request request)
    {
        var rules = request.rules!;
        var column = rules.Aggregate(RuleIcon, static (widest, rule) => MathF.Max(widest, rule.iconSize));
        return new Column { Spacing = RuleSpacing, Padding = new Insets(10, 0, 10, 20) }
            .In(Box.Across(), [.. rules.Select(Line)]).Named("Rules");

        SceneObject Line(Rule rule) => new Row { Spacing = RuleIconGap }.In(Box.Across(),
            new Icon(rule.icon) { Color = rule.color ?? (rule.tinted ? request.titleColor : null) ?? Color.White }
                .In(Box.Of(column, rule.iconSize > 0 ? rule.iconSize : RuleIcon)),
            Fonts.Body(RuleFontSize, rule.color).Tells(rule.text).In(Box.Across())).Named("Rule");
    }

    void Fill(Request request)
    {
        var replaced = _shown;
        _shown = request;
        if (_root.Children is [var old]) Game.DestroyNow(old);
        var title = Panels.Title();
        (title.Text, title.Color) = (request.title, request.titleColor ?? Palette.White);
        var panel = Panels.Of(new Insets(Panels.Margin, 40, Panels.Margin, 64), spacing: 26,
        [
            .. request.textOnly ? [] : (SceneObject[])[Art()],
            new SceneObject("Title", Box.Across(110)) { title.In(Box.Fill(left: 40, right: 40)) },
            request.rules is null ? Body(request.body) : Rules(request),
            Buttons(request),
        ]);
        _root.Add(request.rules is null ? panel : panel.Closable(HideWindow));
        Events.Tell(replaced?.onDismiss);
    }

    SceneObject Buttons(Request request)
    {
        var isAlone = request.second == "";
        var row = new Row { Spacing = 28, Padding = new Insets(0, 14, 0, 0) }.In(Box.Across(),
            new PushButton(request.first, () => Choose(request.onFirst)).In(Box.Of(isAlone ? 460 : 390, 130)).Named("First"));
        if (isAlone) return row;
        row.Add(new PushButton(request.second, () => Choose(request.onSecond)) { Tones = Tones.Second }
            .In(Box.Of(390, 130)).Named("Second"));
        return row;
    }

    void Choose(Action? answer)
    {
        if (_shown is null) return;
        _shown = null;
        HideWindow();
        Events.Tell(answer);
    }

    void Dismiss()
    {
        (var request, _shown) = (_shown, null);
        Events.Tell(request?.onDismiss);
    }
}
