using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>
/// A question with one or two answers, tiles to choose from, or a list of rules. Each request calls back exactly once: if the popup is
/// closed, replaced or cannot be shown, it counts as dismissed. Only if its scene ends is there no callback.
/// </summary>
public sealed class DungeonChoicePopup : UIDisplayWindow
{
    const float RuleIcon = 52, RuleIconGap = 26, RuleSpacing = 30, RuleFontSize = 40, TileGap = 28;

    static readonly Tones s_dangerous =
        new(Color.Hex("#8E3440"), Color.Hex("#6A2433"), Color.Hex("#421727"), Palette.CoralLip, Palette.White);

    public static readonly PathAndBundleNamePair Link = Bundled.Link(Bundled.Lobby, "DungeonChoicePopup");

    /// <param name="icon">One of <see cref="Icons"/>, or empty.</param>
    /// <param name="text">Text in square brackets has the mode's colour, text in braces is red.</param>
    /// <param name="tinted">Whether the icon has the colour of the title.</param>
    /// <param name="color">Colour of icon and text.</param>
    public sealed record Rule(string icon, string text, bool tinted = false, float iconSize = 0, Color? color = null);

    /// <summary>A way that can be taken, or something that lies ahead.</summary>
    /// <param name="caption">A short line above the icon.</param>
    /// <param name="chosen">Makes the tile a button.</param>
    /// <param name="tag">Text of a label over the upper right corner.</param>
    public sealed record Tile(
        string icon, string name, string text, string caption = "", Action? chosen = null, bool isDangerous = false, string tag = "");

    sealed record Request(string title, string body, string first, Action? onFirst, Action? onDismiss)
    {
        public string second { get; init; } = "";

        public Action? onSecond { get; init; }

        public Color? titleColor { get; init; }

        public bool textOnly { get; init; }

        public Rule[]? rules { get; init; }

        public Tile[] tiles { get; init; } = [];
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

    /// <summary>Shows tiles side by side. With actions they are the answers, and dismissing the popup chooses the first.</summary>
    /// <param name="next">Text of a button below them; empty for none.</param>
    public static void ShowTiles(string title, string body, Tile[] tiles, string next = "", Action? onNext = null) =>
        Ask(new Request(title, body, next, onNext, onNext ?? tiles[0].chosen) { textOnly = true, tiles = tiles });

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

    SceneObject Tiles(Request request)
    {
        var row = new Row { Spacing = TileGap, Padding = new Insets(0, 36, 0, 0) }.In(Box.Across());
        foreach (var (i, tile) in request.tiles.Index())
            row.Add(request.tiles.Length > 1 ? Upright(tile).Named(i == 0 ? "First" : "Second") : Lying(tile));
        return row;
    }

    SceneObject Upright(Tile tile)
    {
        const float Width = (Panels.Inner - TileGap) / 2;
        var button = new PushButton("", () => Choose(tile.chosen))
        {
            Tones = tile.isDangerous ? s_dangerous : Tones.Neutral, Lip = 14, Radius = 40,
        };
        var face = button.In(Box.Of(Width, 430),
            Fonts.Label(30, tile.isDangerous ? Palette.CoralHi : Palette.Foam).Says(tile.caption).Shrinks().At(16, 34, Width - 32, 40),
            new Icon(tile.icon).At(Width / 2 - 70, 84, 140, 140),
            Fonts.Action(50, Palette.White).Says(tile.name).Shrinks().At(16, 230, Width - 32, 62),
            Fonts.BodyLight(34, Palette.Lamp).Tells(tile.text, TextAlign.Centre).Shrinks(26).At(24, 296, Width - 48, 136));
        if (tile.tag == "") return face;
        var tag = Fonts.Number(44, Palette.White).Says(tile.tag).In(Box.Fill());
        face.Add(OfferArt.Tag(Box.At(Width - 128, -56, 158, 70), angle: 6, tag));
        return face;
    }

    static SceneObject Lying(Tile tile) => new WellFace { Radius = 40 }.In(Box.Of(Panels.Inner, 230),
        new Icon(tile.icon).At(34, 35, 160, 160),
        Fonts.Action(54, Palette.White).Says(tile.name, TextAlign.Left).Shrinks().At(226, 34, Panels.Inner - 256, 64),
        Fonts.BodyLight(36, Palette.Lamp).Tells(tile.text).Shrinks(26).At(226, 100, Panels.Inner - 256, 110));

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
            .. request.tiles.Length > 0 ? (SceneObject[])[Tiles(request)] : [],
            .. request.first != "" ? (SceneObject[])[Buttons(request)] : [],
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
