/*
 * Lays out text samples to be judged by eye. Build places one tilted number directly in the world
 * and a column of labels on a canvas, from plain styles through tags, several scripts, shortening,
 * shrinking and alignment. Framed gives a label a visible box of fixed size, and Rainbow is handed
 * to a label as its tint, a function of position.
 */
using System.Numerics;

namespace Spindrift.Gallery;

/// <summary>What texts support: styles, tags, line breaks, shortening and shrinking, in the interface and in the world.</summary>
static class Texts
{
    /// <summary>
    /// The world text is scaled by 1/70, the inverse of the camera's CanvasUnits, so change both
    /// together to keep its size comparable with the canvas texts.
    /// </summary>
    internal static SceneObject Build() => new("Texts")
    {
        new SceneObject("Camera", at: new Vector3(0, 0, -10)) { new Camera { CanvasUnits = 70 } },
        new SceneObject("World", at: new Vector3(4.5f, -11, 0), scale: 1 / 70f, angle: 12)
        {
            Fonts.Number(70, Palette.Coral).Lifted().Says("444"),
        },
        new SceneObject("Canvas", Box.Fill())
        {
            new Canvas(), new StripFace(Palette.Abyss5).In(Box.Fill()),
            new Column { Spacing = 26, Pack = Pack.Start }.In(Box.Fill(40, 40, 40, 40),
                Fonts.Display(112, Palette.Saffron).Lifted().Says("Level up!").In(Box.Across()),
                Fonts.Number(96).Lifted().Says("<size=60%>STAGE 7</size>\r\n<color=#FF0000>38%").In(Box.Across()),
                Fonts.Label(42).Says("Choose one card").In(Box.Across()),
                Fonts.Body(40).Says("Upgrade for <sprite=0> 48 or <sprite=3>x10, <b>bold</b>, <alpha=#60>pale").In(Box.Across()),
                Fonts.Body(34).Tells(
                    "Freezes a ring on touch. Frozen rings stop turning and shrinking. Übung, façade, ação, Щедрый приз", TextAlign.Centre)
                    .In(Box.Across()),
                Framed(new Label { Text = "Shortened where the box of a single line ends", Style = Fonts.Body(34), Shortens = true }),
                Framed(Fonts.Body(34).Says("Shrunk until the whole line fits into its box").Shrinks(12)),
                Framed(Fonts.Number(60).Says("In the middle: X")),
                Framed(Fonts.Number(44).Says("left", TextAlign.Left)),
                Framed(Fonts.Number(44).Says("right", TextAlign.Right)),
                Fonts.BodyLight(24).Says("24 is the smallest size that any text has: 0123456789").In(Box.Across()),
                new Label { Text = "Rainbow", Style = Fonts.Display(100).Lifted(), Tint = Rainbow }.In(Box.Across())),
        },
    };

    /// <summary>
    /// The fixed size of 520 by 90 matters: the shortened and the shrunk label need a limit to run
    /// into.
    /// </summary>
    static SceneObject Framed(Label label) => new WellFace().In(Box.Of(520, 90), label.In(Box.Fill(16, 0, 16)));

    /// <summary>
    /// The hue repeats every 800 units and drifts through a full cycle in about 6.7 seconds. Since
    /// % keeps the sign of its left operand, the added 10 keeps the hue positive for negative x: at
    /// x = -200 and time 0, 9.75 gives 0.75.
    /// </summary>
    static Color Rainbow(Vector2 at) => Color.Hsv((float)((at.X / 800 + Time.UnscaledNow * 0.15 + 10) % 1), 0.6f, 1);
}
