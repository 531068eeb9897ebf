using static Spindrift.Framework.PanelItemLocation;

namespace Spindrift.Gallery;

/// <summary>The parts that a lobby is made of, in their places.</summary>
static class LobbyScene
{
    internal static SceneObject Build() => new("Lobby", Box.Fill())
    {
        new Canvas(),
        new Backdrop { Arcs = 9 }.In(Box.On(0.5f, 1, 0, 0, y: -690)),
        new RaysFace().In(Box.On(0.5f, 1, 0, 0, y: -690)),
        Column(),
        new TabBarFace().In(Box.FromBottom(196), new SceneObject("Tabs", Box.Of(1080, 196))
        {
            new TabButton(Icons.TabCards, "Cards") { Notice = "!" }.At(11, 0, 216, 196),
            new TabButton(Icons.TabWorkshop, "Workshop").At(221, 0, 216, 196),
            new TabButton(Icons.TabModes, "Modes").At(643, 0, 216, 196),
            new TabButton(Icons.TabStore, "Store") { IsLocked = true }.At(853, 0, 216, 196),
            new TabButton(Icons.TabHome, "Home") { IsChosen = true }.At(432, 0, 216, 196),
        }).OnPanel(Bottom),
    };

    static SceneObject Column() => new("Column", Edges.Upper())
    {
        new Counter(Icons.Coin, "8420").At(36, 30).OnPanel(Top, Icons.Coin),
        new Counter(Icons.Gem, "348").At(240, 30).OnPanel(Top, Icons.Gem),
        new Counter(Icons.Key, "x14").At(426, 30).OnPanel(Top, Icons.Key),
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Settings }.At(960, 22, 92, 88).OnPanel(Top),
        Type.Display(124).Lifted().Says("Spindrift").At(140, 140, 800, 140),
        new SideButton(Icons.Trophy, "League") { Timer = "#7 · 2d 14h" }.At(30, 300, 120, 190).OnPanel(Left),
        new SideButton(Icons.Quests, "Quests") { Timer = "09:41:20", Notice = "2" }.At(30, 506, 120, 190).OnPanel(Left, Icons.Quests),
        new SideButton(Icons.ChestRare, "Chests") { Notice = "!" }.At(30, 712, 120, 190).OnPanel(Left, Icons.ChestRare),
        new SideButton(Icons.Vip, "VIP") { Notice = "!" }.At(930, 300, 120, 190).OnPanel(Right),
        new SideButton(Icons.Pass, "Pass") { Timer = "5d 03h" }.At(930, 506, 120, 190).OnPanel(Right),
        new SideButton(Icons.Offer, "Offer") { Timer = "01:12:08" }.At(930, 712, 120, 190).OnPanel(Right),
        new RingsPicture(Rings()) { Progress = 0.62f }.At(184, 334, 712, 712),
        new WellFace { Radius = 60, Darkness = 0.95f, Line = Palette.Saffron, LineWidth = 4 }.At(426, 964, 228, 112,
            Type.Number(72, Palette.SaffronHi).Says("62%").In(Box.Fill())),
        Type.Display(104, Palette.White).Lifted().Says("Chapter 7").At(140, 1096, 800, 120),
        new Icon(Icons.ArrowL).At(30, 1018, 92, 92), new Icon(Icons.ArrowR).At(958, 1018, 92, 92),
        new PushButton("Play") { IsDisplay = true, Breathes = true, TextSize = 150 }.At(250, 1246, 580, 208),
        new Counter(Icons.Coin, "x 1.0") { Height = 100, TextSize = 58, IconGrowth = -30 }.At(266, 1526),
        new PushButton("×2") { Tones = Tones.Buy, TextSize = 48 }.At(542, 1528, 122, 90),
        new PushButton("×3") { Tones = Tones.Buy, TextSize = 48 }.At(690, 1528, 122, 90),
    };

    /// <summary>Rings in the colours of the house: coral, magenta, orange.</summary>
    static List<RingModel> Rings()
    {
        Color coral = Color.Hex("#FF4D6D"), magenta = Color.Hex("#F03CF0"), orange = Color.Hex("#FF8A4C");
        var rings = new List<RingModel>();
        for (var i = 0; i < 13; i++)
        {
            var colors = new Gradient();
            colors.SetKeys([new(i % 2 == 0 ? orange : coral, 0), new(coral, 0.4f), new(i % 3 == 0 ? orange : magenta, 0.9f)], [new(1, 0)]);
            rings.Add(new RingModel
            {
                gapSize = i % 8 == 7 ? 0 : 50, rotation = new(0, 0, i * 137), rotateSpeed = i % 2 == 0 ? 40 : -50, lineColor = colors,
            });
        }
        return rings;
    }
}
