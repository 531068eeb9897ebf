using System.Numerics;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Gallery;

/// <summary>Every building block of the kit.</summary>
static class KitScenes
{
    static readonly Color[] s_colors =
    [
        Palette.Abyss0, Palette.Abyss1, Palette.Abyss2, Palette.Abyss3, Palette.Abyss4, Palette.Abyss5, Palette.Foam, Palette.Mist, Palette.Lamp,
        Palette.LampShade, Palette.LampDeep, Palette.Ink, Palette.SaffronHi, Palette.Saffron, Palette.SaffronLo, Palette.SaffronLip, Palette.CoralHi,
        Palette.Coral, Palette.CoralLo, Palette.CoralLip, Palette.MintHi, Palette.Mint, Palette.MintLo, Palette.MintLip, Palette.VioletHi,
        Palette.Violet, Palette.VioletLo, Palette.VioletLip, Palette.AzureHi, Palette.Azure, Palette.AzureLo, Palette.AzureLip, Palette.RoseHi,
        Palette.Rose, Palette.RoseLo, Palette.RoseLip,
    ];

    internal static SceneObject Kit() => new("Kit", Box.Fill())
    {
        new Canvas(),
        new Backdrop().In(Box.Fill()),
        Type.Display(60).Lifted().Says("Spindrift kit", TextAlign.Left).At(30, 14, 500, 70),
        Type.Body(24, Palette.Foam).Says("1080 × 1920 reference", TextAlign.Right).At(550, 24, 500, 50),
        Type.Display(64, Palette.Saffron).Lifted().Says("Display", TextAlign.Left).At(36, 196, 300, 80),
        Type.Number(64).Lifted().Says("148.2K", TextAlign.Left).At(286, 196, 300, 80),
        Type.Label(32).Says("Label caps", TextAlign.Left).At(484, 196, 300, 80),
        Type.Body(30).Says("Body text for rules and help", TextAlign.Right).At(544, 196, 500, 80),
        Swatches(), Buttons(), SmallParts(), Panels(),
    };

    static IEnumerable<SceneObject> Swatches() => s_colors.Select(static (color, i) =>
        new TileFace { Paint = color, Radius = 10, Outline = 0, Foot = 0 }.At(30 + i % 18 * 57, 90 + i / 18 * 50, 50, 43));

    static SceneObject[] Buttons() =>
    [
        new PushButton("Primary").At(36, 290, 168, 76),
        new PushButton("Second") { Tones = Tones.Second }.At(222, 290, 156, 76),
        new PushButton("$4.99") { Tones = Tones.Buy }.At(396, 290, 140, 76),
        new PushButton("Ad") { Tones = Tones.Ad, Icon = Icons.Ad }.At(554, 290, 132, 76),
        new PushButton("Damage") { Tones = Tones.Damage }.At(704, 290, 150, 76),
        new PushButton("Neutral") { Tones = Tones.Neutral }.At(872, 290, 150, 76),
        new PushButton("Pressed").At(36, 394, 168, 76),
        new PushButton("Off") { Interactable = false }.At(222, 394, 120, 76),
        new PushButton("Soon") { Interactable = false, Icon = Icons.Clock }.At(360, 394, 152, 76),
        new PushButton("Free") { Tones = Tones.Ad, Icon = Icons.Vip }.At(530, 394, 150, 76),
        new PushButton("10") { Tones = Tones.Buy, Icon = Icons.Gem }.At(698, 394, 122, 76),
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Close }.At(838, 394, 76, 76),
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Home }.At(932, 394, 76, 76),
    ];

    static SceneObject[] SmallParts() =>
    [
        new Counter(Icons.Coin, "8420").At(36, 506),
        Counter.Timer("2d 14h").At(238, 512),
        new ToggleFace { Value = 1 }.At(432, 509, 117, 62),
        new ToggleFace().At(566, 509, 117, 62),
        new BadgeFace().At(701, 517, 46, 46, Type.Number(32, Palette.White).Says("!").In(Box.Fill())),
        new BadgeFace().At(765, 517, 46, 46, Type.Number(32, Palette.White).Says("3").In(Box.Fill())),
        Type.Label(27).Lifted().Says("Crush in", TextAlign.Right).At(780, 516, 146, 50),
        Type.Number(52, Palette.Coral).Lifted().Says("0:04", TextAlign.Left).At(936, 512, 120, 56),
        new BarFace { Value = 0.62f, Tones = Tones.Second }.At(36, 592, 236, 34),
        new BarFace { Value = 0.4f }.At(294, 592, 236, 34),
        new BarFace { Value = 1, ShowsFull = true }.At(552, 592, 236, 34),
        new BlocksFace { Lit = 6, Gap = 5, Dark = Palette.Foam.Fade(0.08f) }.At(810, 601, 230, 16),
    ];

    static SceneObject[] Panels() =>
    [
        new PanelFace().At(36, 664, 480, 270,
            Type.Display(52).Lifted().Says("Popup", TextAlign.Left).At(30, 20, 300, 70),
            Type.Body(27).Tells("Leave the run? Your progress of this stage is kept.").At(30, 84, 420, 80),
            new PushButton("Stay") { Tones = Tones.Second }.At(28, 172, 200, 72),
            new PushButton("Leave") { Tones = Tones.Neutral }.At(246, 172, 200, 72),
            new PushButton { Tones = Tones.Neutral, Icon = Icons.Close }.At(424, -14, 70, 70)),
        new RowFace { IsOwn = true }.At(546, 652, 502, 94),
        new RowFace().At(552, 760, 491, 73),
        new BubbleFace().At(550, 856, 239, 62, Type.Label(25, Palette.Ink).Says("Not enough coins").In(Box.Fill())),
        new ToastFace().At(821, 853, 225, 67, Type.Label(25).Says("Saved", TextAlign.Left).At(67, 0, 150, 67), new Icon(Icons.Check).At(17, 15, 38, 38)),
    ];
}
