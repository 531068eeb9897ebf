using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gallery;

/// <summary>What opens over a run, without its behaviour.</summary>
static class PanelScenes
{
    internal static SceneObject Offer() => OverField(
        new RaysFace { Color = Palette.Abyss5.Fade(0.2f) }.In(Box.On(0.5f, 1, 0, 0, y: -820)),
        Type.Display(150, Palette.Saffron).Lifted().Says("Level up!").At(40, 290, 1000, 160),
        Type.Label(42).Lifted().Says("Choose one card").At(40, 456, 1000, 60),
        new CardPlate(Rarity.Rare, Icons.SawCard, "Saw")
        {
            Line = "Upgrade 3",
            Text = Grows("Blade damage", "48", "62") + "\n" + Grows("Blades", "3", "4"),
        }.At(16, 690, 328, 636),
        new CardPlate(Rarity.New, Icons.FrostCard, "Frost")
        {
            Line = "Trail card", Text = "\nFreezes a ring on touch. Frozen rings stop turning and shrinking.",
        }.At(376, 690, 328, 636),
        new CardPlate(Rarity.Legendary, Icons.BurnCard, "Burn")
        {
            Line = "Upgrade 2", Ribbon = "Bonus", Text = Grows("Burn per second", "22", "44"),
        }.At(736, 690, 328, 636),
        new PushButton("Claim") { Tones = Tones.Ad, Icon = Icons.Ad }.At(754, 1206, 291, 90),
        new PushButton("Refresh") { Tones = Tones.Second, Icon = Icons.Refresh, Note = "1 free left" }.At(70, 1536, 450, 150),
        new PushButton("Take all") { Tones = Tones.Ad, Icon = Icons.Ad, Note = "2 of 2 left" }.At(560, 1536, 450, 150));

    internal static SceneObject Revive() => OverField(
        new PanelFace().At(70, 640, 940, 1010,
            Type.Display(136, Palette.Saffron).Lifted().Says("So close!").At(0, 264, 940, 150),
            Type.Body(46).Says("Only <size=120%><color=#FF9A84>38%</color></size> of the level remains").At(20, 432, 900, 74),
            new PushButton("Revive")
            {
                IsDisplay = true, Tones = Tones.Ad, Icon = Icons.Ad, TextSize = 98, Breathes = true,
            }.At(60, 538, 820, 196),
            new Icon(Icons.Heart).At(296, 770, 50, 50),
            new Icon(Icons.Heart).At(358, 770, 50, 50),
            new Icon(Icons.Heart).At(420, 770, 50, 50),
            Type.Body(36, Palette.Foam).Says("3 of 3 left", TextAlign.Left).At(494, 770, 300, 50),
            new PushButton("Give up") { Tones = Tones.Neutral }.At(260, 864, 420, 110)),
        new GaugeFace { Lit = 11 }.At(272, 332, 536, 536, new Icon(Icons.Heart).In(Box.Of(210, 210))));

    static string Grows(string name, string from, string to) =>
        $"<color=#A9E4DE>{name}</color>\n<size=150%><b>{from} › <color=#39FF00>{to}</color></b></size>";

    static SceneObject OverField(params SceneObject[] parts)
    {
        TextLook.Apply();
        return new SceneObject("Window")
        {
            FieldScenes.Field(),
            new SceneObject("Canvas", Box.Fill()) { new Canvas(), new DimFace().In(Box.Fill()), parts },
        };
    }
}
