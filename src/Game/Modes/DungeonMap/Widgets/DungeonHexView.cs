/*
 * Holds the state of a hex and arranges its title, sign and ring count to suit. Around must build
 * the scene object first; until then, changes of state or labels are only stored, and Around ends
 * by applying them. After that, each such change runs Apply, which works out the whole appearance
 * anew from kind, state and labels. The painted body reads the same state, so both agree on which
 * hexes are lit.
 */
using System.Numerics;

namespace Spindrift.Modes;

/// <summary>A stage on the map. Available ones are lit; the ball lies in the last one cleared.</summary>
public sealed partial class DungeonHexView : Drawable
{
    /// <summary>
    /// The numeric values index s_colors, so a new or moved kind needs the same change there.
    /// </summary>
    public enum Kind { White, Red, Start, Boss }

    /// <summary>
    /// Locked comes first and is therefore the state of a hex until another is set.
    /// </summary>
    public enum State { Locked, Available, Selected, Completed, Current, Skipped }

    /// <summary>Colours for lit hexes, and dim ones for all others.</summary>
    public sealed record Colors(Color line, Color lineDim, Color text, Color textDim, Color ground, Color groundDim);

    public const float Width = 164, Height = 182;
    const float SelectedScale = 1.2f, BossScale = 1.36f;

    static readonly Colors[] s_colors =
    [
        new(Palette.Lamp, Color.Hex("#24596A"), Palette.White, Palette.Mist, Color.Hex("#2A7A8C"), Color.Hex("#123D4B")),
        new(Palette.Coral, Color.Hex("#6E2233"), Palette.White, Color.Hex("#CE7F82"), Color.Hex("#B8343F"), Color.Hex("#47182A")),
        new(Palette.Saffron, Color.Hex("#6B5216"), Palette.White, Palette.LampDeep, Color.Hex("#A8741A"), Color.Hex("#453818")),
        new(Palette.Coral, Color.Hex("#8E2035"), Palette.White, Palette.CoralHi, Color.Hex("#741426"), Color.Hex("#4E0F20")),
    ];

    readonly Label _label = Fonts.Number(62).Lifted().Says().Shrinks(), _ringCount = Fonts.Number(42).Lifted().Says();
    readonly Icon _sign = new();
    /// <summary>
    /// Null until Around creates it, so Apply must not run earlier.
    /// </summary>
    SceneObject _rings = null!;

    public Kind HexKind { get; init; }

    public State HexState
    {
        get;
        set
        {
            field = value;
            // Without a scene object there is nothing to arrange yet; Around applies the stored
            // state later.
            if (Object != null) Apply();
        }
    }

    /// <summary>Whether the hex pulses and burns.</summary>
    public bool Animated { get; set; }

    /// <summary>Whether this is one of several available stages. Set by the map, which knows them all.</summary>
    public bool AwaitsChoice { get => field && HexState == State.Available; set; }

    bool IsLit => HexState is State.Available or State.Selected;

    /// <summary>
    /// The factors multiply, so a selected boss is drawn at 1.36 * 1.2 = 1.632 times the basic
    /// size.
    /// </summary>
    float Size => (HexKind == Kind.Boss ? BossScale : 1) * (HexState == State.Selected ? SelectedScale : 1);

    public static Colors For(Kind kind) => s_colors[(int)kind];

    /// <summary>
    /// The first match wins: a boss or start node keeps that kind even if it is also red.
    /// </summary>
    public static Kind KindOf(DungeonMapNode node) =>
        node.IsBoss ? Kind.Boss : node.IsStart ? Kind.Start : node.IsRed ? Kind.Red : Kind.White;

    /// <summary>Places the hex around a point of its parent.</summary>
    public SceneObject Around(Vector2 centre)
    {
        var isBoss = HexKind == Kind.Boss;
        // The fonts are chosen before Apply, which keeps the label's style and changes only its
        // outline and drop.
        if (isBoss) _label.Style = Fonts.Display(38).Lifted();
        if (HexKind == Kind.Start) _label.Style = Fonts.Action(40).Lifted();
        _rings = new Row { Spacing = 5 }.At(0, isBoss ? 126 : 100, Width, isBoss ? 30 : 40,
            new Icon(DungeonIcons.Rings).In(isBoss ? Box.Of(26, 26) : Box.Of(36, 36)), _ringCount.In(Box.Fit()));
        // The label and sign get empty rectangles here because their places depend on the state;
        // Apply sets them.
        this.At(centre.X - Width / 2, centre.Y - Height / 2, Width, Height, _label.At(0, 0, 0, 0), _sign.At(0, 0, 0, 0), _rings);
        if (isBoss) Object.Add(new Icon(DungeonIcons.Boss).At(42, 14, 80, 80));
        Apply();
        return Object;
    }

    /// <param name="rings">The number of rings; 0 to show none.</param>
    public void SetLabels(string title, int rings)
    {
        (_label.Text, _ringCount.Text) = (title, rings > 0 ? $"{rings}" : "");
        if (Object != null) Apply();
    }

    /// <summary>
    /// Needs the objects built by Around. It sets each property for every state, rather than only
    /// what changed, so states can follow one another in any order.
    /// </summary>
    void Apply()
    {
        var (colors, isBoss, isWord) = (For(HexKind), HexKind == Kind.Boss, HexKind == Kind.Start);
        // A start hex shows its title smaller than a normal one when lit, 46 against 62, and a
        // boss title has one size in all states.
        _label.Size = isBoss ? 36 : isWord ? (IsLit ? 46 : 40) : IsLit ? 62 : 48;
        _label.Color = HexState switch
        {
            State.Locked => colors.textDim,
            State.Skipped => Palette.Abyss5,
            State.Completed => Color.Mix(colors.line, Palette.Lamp, 0.7f),
            _ => colors.text,
        };
        _label.Style = _label.Style with { Outline = IsLit ? 4 : 2, Drop = IsLit ? 4 : 2 };
        // The offset varies to leave room for what shares the hex: the boss icon, the ball of the
        // current stage, or the ring count of a lit one.
        _label.Object.In(18, isBoss ? 88 : HexState == State.Current ? 20 : IsLit ? 38 : 32, Width - 36, isBoss ? 46 : 62);
        (_ringCount.Size, _ringCount.Color) = (isBoss ? 30 : 42, HexKind == Kind.White ? Palette.AzureHi : Palette.Lamp);
        // The ring count shows only on lit hexes, and SetLabels leaves its text empty for 0 rings,
        // which hides the icon as well.
        _rings.ActiveSelf = IsLit && _ringCount.Text != "";
        // Lit hexes have no sign. Completed and current ones both fall through to the check mark.
        _sign.Name = IsLit ? "" : HexState switch { State.Locked => Icons.Lock, State.Skipped => Icons.Close, _ => Icons.Check };
        _sign.Color = HexState == State.Skipped ? Palette.Abyss5.Fade(0.8f) : Color.White;
        // These are the sign's centre and size; the rectangle below starts half a size before the
        // centre. For the current stage, 130 - 48 / 2 = 106 and 138 - 48 / 2 = 114.
        var (x, y, size) = isBoss ? (82, 146, 32) : HexState switch
        {
            State.Current => (130, 138, 48),
            State.Completed => (82, 122, 62),
            State.Skipped => (82, 116, 44),
            _ => (82, 120, 46),
        };
        _sign.Object.In(x - size / 2f, y - size / 2f, size, size);
        // A scale animation still running from an earlier state would otherwise compete with the
        // new size. The change is animated only while the hex is on; otherwise the size is set at
        // once.
        Object.CancelTweens();
        if (IsOn) Object.ScaleTo(Size, Motion.PopTime).Ease(Ease.BackOut).Unscaled();
        else Object.Scale = new Vector3(Size);
    }
}
