namespace Spindrift.Modes;

/// <summary>A word in a coloured frame that names the kind of a stage. Its width follows the word.</summary>
/// <param name="gameSkin">Whether it has the game's look; otherwise it is black, and all except the simple one glow.</param>
public sealed class DungeonChipView(bool gameSkin = true) : Component
{
    public enum Kind { Simple, Hard, Start, Boss }

    const float Height = 54, PlainGlow = 0.22f;

    readonly Drawable _border =
        gameSkin ? new WellFace { Radius = 1000, Darkness = 0.35f, LineWidth = 4 } : new PlainFace { Radius = 1000 };

    public Label Label { get; } = Fonts.Label(34).Says();

    public Kind ChipKind
    {
        get;
        set
        {
            field = value;
            if (_border is WellFace well) (well.Line, Label.Color) = GameColors(value);
            if (_border is not PlainFace plain) return;
            ((plain.Line, Label.Color), plain.GlowAlpha) = (PlainColors(value), value == Kind.Simple ? 0 : PlainGlow);
        }
    }

    public static DungeonChipView Of(DungeonMapNodeKind kind, string text)
    {
        var chip = new DungeonChipView
        {
            ChipKind = kind switch
            {
                DungeonMapNodeKind.Start => Kind.Start,
                DungeonMapNodeKind.Red => Kind.Hard,
                DungeonMapNodeKind.Boss => Kind.Boss,
                _ => Kind.Simple,
            },
        };
        chip.Label.Text = text;
        return chip;
    }

    /// <summary>Builds the chip, centred in its parent or cell.</summary>
    public SceneObject Build() => _border.In(new Box { FitsWidth = true, SizeDelta = new(0, Height) }, Label.In(Box.Fit()))
        .With(new Row { Padding = new Insets(22, 0) }).With(this);

    static (Color Line, Color Text) GameColors(Kind kind) => kind switch
    {
        Kind.Simple => (Palette.Foam, Palette.Lamp),
        Kind.Start => (Palette.Saffron, Palette.SaffronHi),
        _ => (Palette.Coral, Palette.CoralHi),
    };

    static (Color Line, Color Text) PlainColors(Kind kind) => kind switch
    {
        Kind.Simple => (DungeonPalette.White, DungeonPalette.White),
        Kind.Hard => (DungeonPalette.Hard, DungeonPalette.HardText),
        Kind.Start => (DungeonPalette.Start, DungeonPalette.Start),
        _ => (DungeonPalette.Boss, DungeonPalette.BossText),
    };
}
