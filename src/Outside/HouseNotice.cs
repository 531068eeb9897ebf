/*
 * Builds a strip of an info icon, a title and a text from two text keys, which the sign-in panel
 * and the checkout place among their own content.
 */
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>The note by which each stand-in shows that it is one.</summary>
static class HouseNotice
{
    internal static SceneObject Of(string titleKey, string textKey) =>
        new WellFace { Line = Palette.Mint.Fade(0.55f), LineWidth = 4 }.In(Box.Across(176),
            new Icon(Icons.Info).In(Box.On(0, 0.5f, 84, 84, x: 76)),
            Fonts.Action(44, Palette.MintHi).Says(align: TextAlign.Left).Shrinks(28).At(142, 18, 640, 58).Key(titleKey),
            Fonts.BodyLight(32).Tells().Shrinks(24).At(142, 76, 640, 88).Key(textKey));
}
