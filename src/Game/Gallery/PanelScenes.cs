namespace Spindrift.Gallery;

/// <summary>Panels as screens use them, without their behaviour.</summary>
static class PanelScenes
{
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
}
