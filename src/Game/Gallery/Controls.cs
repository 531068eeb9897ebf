using System.Numerics;

namespace Spindrift.Gallery;

/// <summary>Everything that the player operates, on one panel whose height follows from what it holds.</summary>
static class Controls
{
    internal static SceneObject Build()
    {
        var note = new Label { Text = "Nothing touched yet", Style = Kit.Type.BodyLight(), Wraps = true };
        var group = new ToggleGroup();
        var (bar, knob) = (new SceneObject("Bar", Box.Fill()) { new Image { Color = Palette.Saffron } }, new SceneObject("Knob", Box.On(0, 0.5f, 56, 56)) { new Image { Color = Palette.Lamp } });
        var typed = new Label { Style = Kit.Type.Body(36), Align = TextAlign.Left };
        var list = new SceneObject("List", Box.Across())
        {
            new Column { Spacing = 12, Padding = new Insets(16) }, Enumerable.Range(1, 200).Select(i => Row(i, note)),
        };
        return new SceneObject("Controls", Box.Fill())
        {
            new Canvas(),
            new SceneObject("Ground", Box.Fill()) { new Image { Color = Palette.Abyss2 } },
            new SceneObject("Panel", new Box { SizeDelta = new Vector2(960, 0), FitsHeight = true })
            {
                new PanelFace(),
                new Column { Padding = new Insets(50), Spacing = 30 },
                new SceneObject("Title", Box.Fit()) { new Label { Text = "Controls", Style = Kit.Type.Display(96).Lifted() } },
                new SceneObject("Note", Box.Across()) { note },
                new SceneObject("Buttons", Box.Across(130))
                {
                    new Row { Spacing = 24 },
                    new PushButton("Play", () => note.Text = "Play was clicked, and this text is long enough to need a second line").In(Box.Fill()),
                    new PushButton("Later", () => note.Text = "Later") { Tones = Tones.Neutral }.In(Box.Fill()),
                    new PushButton("Off") { Interactable = false }.In(Box.Fill()),
                },
                new SceneObject("Toggles", Box.Across(70))
                {
                    new Row { Spacing = 30, Pack = Pack.Apart }, group,
                    Enumerable.Range(0, 4).Select(i => Toggle(i, group)),
                },
                new SceneObject("Slider", Box.Across(24)) { new WellFace(), new Slider { Value = 0.6f, Bar = bar, Knob = knob }, bar, knob },
                new SceneObject("Field", Box.Across(84))
                {
                    new WellFace(), new InputField { Label = typed, Limit = 30 }, new SceneObject("Text", Box.Fill(24, 0, 24)) { typed },
                },
                new SceneObject("View", Box.Across(560)) { new WellFace(), new ScrollView { Content = list }, list },
                new SceneObject("Clocks", Box.Fit())
                {
                    new Row { Spacing = 30 },
                    Enumerable.Range(1, 5).Select(i => new SceneObject("Clock", Box.Of(96, 96))
                    {
                        new Image { Sprite = Sheet.Current.Find("clock"), Color = Palette.Abyss4 },
                        new Image { Sprite = Sheet.Current.Find("clock"), FillFrom = FillFrom.Clock, FillAmount = i / 5f },
                    }),
                },
            },
        };
    }

    static SceneObject Row(int place, Label note) => new("Row", Box.Across(80))
    {
        new RowFace(), new Button(() => note.Text = $"Row {place}"), new Row { Padding = new Insets(24, 0), Spacing = 20 },
        new SceneObject("Place", Box.Of(80, 60)) { new Label { Text = $"{place}", Style = Kit.Type.Number(40) } },
        new SceneObject("Name", Box.Fill()) { new Label { Text = "Somebody with a long name", Style = Kit.Type.Body(32), Align = TextAlign.Left, Shortens = true } },
        new SceneObject("Score", Box.Fit()) { new Label { Text = $"<sprite name=\"coin\"> {201 - place}K", Style = Kit.Type.Number(36) } },
    };

    static SceneObject Toggle(int i, ToggleGroup group) =>
        new("Toggle", Box.Of(116, 62)) { new ToggleFace(), new Toggle { Group = group, Value = i == 1 }, new Sliding() };

    /// <summary>Shows the state of the toggle beside it.</summary>
    sealed class Sliding : Component
    {
        protected override void Update() => Object.Get<ToggleFace>()!.Value = Object.Get<Toggle>()!.Value ? 1 : 0;
    }
}
