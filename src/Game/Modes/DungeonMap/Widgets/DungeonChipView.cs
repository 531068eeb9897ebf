namespace Spindrift.Modes;

/// <summary>A word in a coloured line: the kind of a stage. It is as wide as its word.</summary>
public sealed class DungeonChipView : Component
{
    public enum Kind { Simple, Hard, Start, Boss }

    const float Height = 54;

    readonly WellFace _border = new() { Radius = 1000, Darkness = 0.35f, LineWidth = 4 };

    public Label Label { get; } = Type.Label(34).Says();

    public Kind ChipKind
    {
        get;
        set => (_border.Line, Label.Color) = (field = value) switch
        {
            Kind.Simple => (Palette.Foam, Palette.Lamp),
            Kind.Start => (Palette.Saffron, Palette.SaffronHi),
            _ => (Palette.Coral, Palette.CoralHi),
        };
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

    /// <summary>In the middle of its parent or cell.</summary>
    public SceneObject Build() => _border.In(new Box { FitsWidth = true, SizeDelta = new(0, Height) }, Label.In(Box.Fit()))
        .With(new Row { Padding = new Insets(22, 0) }).With(this);
}
