/*
 * Lays out buttons, switches, a slider, a field, a scrolling list and clocks in one column for
 * viewing in the gallery. The buttons made by Says and the rows of the list write their text into
 * a single note near the top, so a click has a visible result.
 */
namespace Spindrift.Gallery;

/// <summary>All controls of the kit on a panel whose height fits its contents.</summary>
static class Controls
{
    internal static SceneObject Build()
    {
        // One ToggleGroup goes to all four switches and to their row; the switch with index 1
        // starts on.
        var (note, group) = (Fonts.BodyLight().Tells("Nothing touched yet", TextAlign.Centre), new ToggleGroup());
        return new SceneObject("Controls", Box.Fill())
        {
            new Canvas(),
            new StripFace(Palette.Abyss2).In(Box.Fill()),
            new PanelFace().In(new Box { SizeDelta = new(960, 0), FitsHeight = true },
                Fonts.Display(96).Lifted().Says("Controls").In(Box.Fit()),
                note.In(Box.Across()),
                new Row { Spacing = 24 }.In(Box.Across(130),
                    Says("Play", "Play was clicked, and this text is long enough to need a second line").In(Box.Fill()),
                    Says("Later", "Later").In(Box.Fill()),
                    new PushButton("Off") { Interactable = false }.In(Box.Fill())),
                new Row { Spacing = 30, Pack = Pack.Apart }.In(Box.Across(70),
                    [.. Enumerable.Range(0, 4).Select(i => new Switch { Group = group, Value = i == 1 }.In(Box.Of(116, 62)))]).With(group),
                new Slider { Value = 0.6f }.Framed(Box.Across(ToolParts.Height)),
                ToolParts.Field().Framed("Something to write"),
                new Column { Spacing = 12, Padding = new Insets(16) }.In(Box.FromTop(), [.. Enumerable.Range(1, 200).Select(Line)])
                    .Scrolls(Box.Across(560)).With(new WellFace()),
                new Row { Spacing = 30 }.In(Box.Fit(), [.. Enumerable.Range(1, 5).Select(Clock)]))
            .With(new Column { Padding = new Insets(50), Spacing = 30 }),
        };

        // The long text of the Play button can make the note wrap, which also tries the fitting
        // height of the panel.
        PushButton Says(string name, string words) => new(name, () => note.Text = words);

        // The amounts count down from 200K to 1K: place 1 gives 201 - 1. With 80 for a row and 12
        // between, 200 rows need 18388, far more than the 560 shown, so the list has to scroll.
        SceneObject Line(int place) => new RowFace().In(Box.Across(80),
            Fonts.Number(40).Says($"{place}").In(Box.Of(80, 60)),
            Fonts.Body(32).Says("Somebody with a long name", TextAlign.Left).In(Box.Fill()),
            Fonts.Number(36).Says($"<sprite name=\"coin\"> {201 - place}K").In(Box.Fit()))
            .With(new Row { Padding = new Insets(24, 0), Spacing = 20 }).With(new Button(() => note.Text = $"Row {place}"));
    }

    static SceneObject Clock(int fifths)
    {
        var clock = Sheet.Current.Find(Icons.Clock);
        // The dark clock stays whole underneath; the one on top is filled by fifths, so 2 gives
        // 0.4.
        return new Image { Sprite = clock, Color = Palette.Abyss4 }.In(Box.Of(96, 96))
            .With(new Image { Sprite = clock, FillFrom = FillFrom.Clock, FillAmount = fifths / 5f });
    }
}
