using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>The parts that most windows and popups are made of.</summary>
public static class Panels
{
    public const float Width = 900, Margin = 46, Inner = Width - 2 * Margin;

    /// <summary>A panel in the middle of the screen, as high as its lines, which are arranged below each other.</summary>
    public static SceneObject Of(Insets padding, float spacing, params ReadOnlySpan<SceneObject> lines) =>
        new PanelFace().In(new Box { SizeDelta = new(Width, 0), FitsHeight = true }, lines)
            .With(new Column { Padding = padding, Spacing = spacing });

    /// <summary>The title of a panel, with room left for the button in the corner.</summary>
    public static Label Title(float size = 92, Color? color = null)
    {
        var title = Fonts.Display(size, color ?? Palette.White).Lifted().Says().Shrinks(44);
        title.Margins = new Insets(56, 0);
        return title;
    }

    /// <summary>Adds a close button over the upper right corner.</summary>
    public static SceneObject Closable(this SceneObject panel, Action close)
    {
        var corner = Box.On(1, 1, 96, 96, x: -34, y: -34);
        corner.IgnoresLayout = true;
        panel.Add(new PushButton { Tones = Tones.Neutral, Icon = Icons.Close, Clicked = close }.In(corner).Named("Close"));
        return panel;
    }

    /// <summary>Lies behind a panel and closes it with a tap beside it.</summary>
    public static SceneObject Beside(Action close) => new Button(close).In(Everywhere()).Named("Beside");

    /// <summary>A box far larger than the reference screen, to cover a window of any shape.</summary>
    public static Box Everywhere() => Box.Of(20_000, 20_000);

    /// <summary>A line with a picture, a text, and a switch at its end.</summary>
    public static SceneObject SwitchLine(float height, Component picture, SceneObject word, Switch toggle) =>
        new WellFace().In(Box.Across(height), Picture(picture), word, toggle.In(Box.On(1, 0.5f, 116, 62, x: -86)));

    /// <summary>A line with a picture and a text that is a button. Its content sinks with it when pressed.</summary>
    public static SceneObject ButtonLine(PushButton button, string icon, SceneObject word, params ReadOnlySpan<SceneObject> more) =>
        button.In(Box.Across(108), new Sinking().In(Box.Fill(), [Picture(new Icon(icon)), word, .. more]));

    /// <summary>The text of a line.</summary>
    /// <param name="end">Free space at the right.</param>
    public static SceneObject Word(string text = "", float end = 160) =>
        Fonts.Action(42).Says(text, TextAlign.Left).Shrinks(26).In(Box.Fill(left: 120, right: end));

    /// <summary>Small underlined text that works as a link.</summary>
    public static SceneObject Link(Action pressed, string text = "")
    {
        var words = Fonts.Body(32, Palette.Foam).Says(text);
        words.TakesTouches = true;
        var rule = new Image { Color = Palette.Foam.Fade(0.4f), TakesTouches = false }.In(Box.Across(3));
        rule.Box!.Place = new(0, -22);
        return words.In(new Box { FitsWidth = true, SizeDelta = new(0, 64) }, rule).With(new Button(pressed));
    }

    static SceneObject Picture(Component picture) => picture.In(Box.On(0, 0.5f, 72, 72, x: 60));

    sealed class Sinking : Component
    {
        protected override void LateUpdate()
        {
            var place = new Vector2(0, -Object.Parent!.Get<ButtonFace>()!.Sunk);
            if (Object.Box!.Place != place) Object.Box.Place = place;
        }
    }
}
