using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>Plain controls for the developers' panels. Each is as wide as its place allows.</summary>
public static class ToolParts
{
    public const float Height = 76, TextSize = 32;

    /// <summary>One line of data; tags in it are not read.</summary>
    public static Label Plain(string text = "") =>
        new() { Style = Fonts.Body(TextSize), Text = text, Align = TextAlign.Left, HasTags = false, SmallestSize = 24, Shortens = true };

    public static PushButton Push(string text, Action? clicked = null) =>
        new(text, clicked) { Tones = Tones.Second, TextSize = TextSize, Lip = 6, Radius = 18 };

    public static InputField Field(string text = "") => new() { Label = Plain(text) };

    public static SceneObject Framed(this InputField field, string hint = "")
    {
        var faint = Plain(hint);
        faint.Color = Palette.Mist;
        field.Hint = faint.In(Box.Fill(24, 0, 24));
        return new TileFace { Paint = new(Palette.Abyss0, Palette.Abyss1), Radius = 18, Foot = 0, TakesTouches = true }
            .In(Box.Across(Height), field.Hint, field.Label.In(Box.Fill(24, 0, 24))).With(field);
    }

    public static SceneObject Framed(this Slider slider, Box box)
    {
        slider.Bar = new StripFace(Palette.Saffron).In(Box.Fill());
        slider.Knob = new TileFace { Paint = new(Palette.White, Palette.Lamp), Radius = 24, Foot = 0 }.In(Box.On(0, 0.5f, 48, 48));
        return slider.In(box,
            new Image { Color = Color.Clear }.In(Box.Fill()), new StripFace().In(Box.Fill(top: 26, bottom: 26), slider.Bar, slider.Knob));
    }

    /// <summary>Arranges controls side by side.</summary>
    public static SceneObject Beside(params ReadOnlySpan<SceneObject> parts) => new Row { Spacing = 14 }.In(Box.Across(Height), parts);
}
