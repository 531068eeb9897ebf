using System.Numerics;

namespace Spindrift.Gallery;

/// <summary>What texts can do: styles, tags, breaking, shortening, shrinking, in the interface and in the world.</summary>
static class Texts
{
    internal static SceneObject Build()
    {
        var settings = TextSettings.Current;
        settings.NumberedPictures[0] = Sheet.Current.Find("gem")!;
        settings.NumberedPictures[3] = Sheet.Current.Find("key")!;
        settings.Colors[Color.Hex("#FF0000")] = Palette.Coral;
        return new SceneObject("Texts")
        {
            new SceneObject("Camera", at: new Vector3(0, 0, -10)) { new Camera { CanvasUnits = 70 } },
            new SceneObject("World", at: new Vector3(4.5f, -11, 0), scale: 1 / 70f, angle: 12)
            {
                new Label { Text = "444", Style = Kit.Type.Number(70, Palette.Coral).Lifted() },
            },
            new SceneObject("Canvas", Box.Fill())
            {
                new Canvas(), new SceneObject("Ground", Box.Fill()) { new Image { Color = Palette.Abyss5 } },
                new SceneObject("Column", Box.Fill(40, 40, 40, 40))
                {
                    new Column { Spacing = 26, Pack = Pack.Start },
                    Line("Level up!", Kit.Type.Display(112, Palette.Saffron).Lifted()),
                    Line("<size=60%>STAGE 7</size>\r\n<color=#FF0000>38%", Kit.Type.Number(96).Lifted()),
                    Line("Choose one card", Kit.Type.Label(42)),
                    Line("Upgrade for <sprite=0> 48 or <sprite=3>x10, <b>bold</b>, <alpha=#60>pale", Kit.Type.Body(40)),
                    Line("Freezes a ring on touch. Frozen rings stop turning and shrinking. Übung, façade, ação, Щедрый приз", Kit.Type.Body(34), wraps: true),
                    Framed("Shortened where the box of a single line ends", Kit.Type.Body(34), l => l.Shortens = true),
                    Framed("Shrunk until the whole line fits into its box", Kit.Type.Body(34), l => l.SmallestSize = 12),
                    Framed("In the middle: X", Kit.Type.Number(60), l => { }),
                    Framed("left", Kit.Type.Number(44), l => l.Align = TextAlign.Left),
                    Framed("right", Kit.Type.Number(44), l => l.Align = TextAlign.Right),
                    Line("24 is the smallest size that any text has: 0123456789", Kit.Type.BodyLight(24)),
                    Line("Rainbow", Kit.Type.Display(100).Lifted(), tint: Rainbow),
                },
            },
        };
    }

    static SceneObject Line(string text, TextStyle style, bool wraps = false, Func<Vector2, Color>? tint = null) =>
        new("Line", Box.Across()) { new Label { Text = text, Style = style, Wraps = wraps, Tint = tint } };

    static SceneObject Framed(string text, TextStyle style, Action<Label> set)
    {
        var label = new Label { Text = text, Style = style };
        set(label);
        return new SceneObject("Frame", Box.Of(520, 90)) { new WellFace(), new SceneObject("Text", Box.Fill(16, 0, 16)) { label } };
    }

    static Color Rainbow(Vector2 at) => Color.Hsv((float)((at.X / 800 + Time.UnscaledNow * 0.15 + 10) % 1), 0.6f, 1);
}
