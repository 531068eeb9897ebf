using Spindrift.Engine;
using Spindrift.Gameplay;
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

    /// <summary>Tiles as stores and lists of modes use them.</summary>
    internal static SceneObject Tiles() => new("Tiles", Box.Fill())
    {
        new Canvas(),
        new Backdrop { Arcs = 6 }.In(Box.Fill()),
        Mode(160, "Duel", Icons.Duel, "Rating 1240", Color.Hex("#B8404E"), Color.Hex("#3E1A2A"), Palette.Coral, Palette.Mint),
        Mode(514, "Infinite", Icons.Infinity, "Today's best: 214 rings",
            Color.Hex("#1F7CB8"), Color.Hex("#0E2F4E"), Palette.Azure, Palette.Violet),
        Pack(40, "Coins ×2", Icons.Coin, "$4.99", Color.Hex("#C98516"), Color.Hex("#6B3F0C")),
        Pack(554, "No ads", Icons.NoAds, "$3.99", Palette.Abyss5, Palette.Abyss3),
        new TileFace().At(40, 1270, 320, 300,
            new Icon(Icons.Gem).At(100, 20, 120, 120),
            Type.Number(70, Palette.White).Lifted().Says("80").At(20, 130, 280, 80),
            new PushButton("$0.99") { Tones = Tones.Buy }.At(24, 204, 272, 76)),
        WellFace.Locked().At(380, 1270, 320, 300,
            new Icon(Icons.Lock).At(105, 50, 110, 110),
            Type.Label(32, Palette.Mist).Tells("Clear chapter 7", TextAlign.Centre).At(30, 180, 260, 90)),
        new TileFace
        {
            Frame = Palette.MintHi, FrameWidth = 5, Radius = 30, Glow = Palette.Mint.Fade(0.5f),
            Paint = new(Color.Hex("#C2474E"), Color.Hex("#5B1E2D")),
        }.At(740, 1270, 200, 280,
            new Icon(Icons.SawCard).At(40, 40, 120, 120),
            Type.Action(32, Palette.White).Says("Saw").At(0, 170, 200, 40),
            new BarFace { Value = 1, ShowsFull = true, HasLine = false, Inset = 0 }.At(20, 240, 160, 16)),
    };

    static SceneObject Mode(float y, string name, string icon, string note, Color from, Color to, Color ring, Color otherRing) =>
        new TileFace { IsSideways = true, Paint = new Paint(from, to, 0.6f, to) }.At(40, y, 1000, 318,
            new Mask().In(Box.Fill(),
                new RingsPicture(Rings(ring, otherRing)) { HasBall = false, TileRadius = 44, Inner = 0.5f, LineWidth = 9 }.At(-95, -99, 516, 516)),
            new WellFace { Radius = 1000, Darkness = 0.6f, Line = Color.Clear }.At(45, 41, 236, 236, new Icon(icon).In(Box.Of(160, 160))),
            Type.Display(80, Palette.White).Lifted().Says(name, TextAlign.Left).At(320, 24, 500, 100),
            Type.Body(34, Palette.White).Lifted().Says(note, TextAlign.Left).At(320, 126, 500, 50),
            new PushButton("Enter") { IsDisplay = true, Tones = Tones.Second, TextSize = 62 }.At(690, 160, 272, 120));

    static List<RingModel> Rings(Color a, Color b)
    {
        var rings = new List<RingModel>();
        for (var i = 0; i < 5; i++)
        {
            var colors = new Gradient(i % 2 == 0 ? a : b, i % 3 == 0 ? b : a);
            rings.Add(new RingModel { gapSize = 60, rotation = new(0, 0, i * 140), lineColor = colors });
        }
        return rings;
    }

    static SceneObject Pack(float x, string name, string icon, string price, Color top, Color bottom) =>
        new TileFace { Paint = new(top, bottom) }.At(x, 900, 486, 310,
            Type.Display(62, Palette.White).Lifted().Says(name, TextAlign.Left).At(30, 26, 300, 76),
            new Icon(icon).At(340, 26, 130, 130), new PushButton(price) { Tones = Tones.Buy }.At(26, 184, 434, 94));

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
