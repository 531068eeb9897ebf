using System.Numerics;

namespace Spindrift.Gallery;

/// <summary>Every building block of the kit.</summary>
static class KitScenes
{
    static readonly Color[] s_colors =
    [
        Palette.Abyss0, Palette.Abyss1, Palette.Abyss2, Palette.Abyss3, Palette.Abyss4, Palette.Abyss5, Palette.Foam,
        Palette.Mist, Palette.Lamp, Palette.LampShade, Palette.LampDeep, Palette.Ink, Palette.SaffronHi, Palette.Saffron,
        Palette.SaffronLo, Palette.SaffronLip, Palette.CoralHi, Palette.Coral, Palette.CoralLo, Palette.CoralLip, Palette.MintHi,
        Palette.Mint, Palette.MintLo, Palette.MintLip, Palette.VioletHi, Palette.Violet, Palette.VioletLo, Palette.VioletLip,
        Palette.AzureHi, Palette.Azure, Palette.AzureLo, Palette.AzureLip, Palette.RoseHi, Palette.Rose, Palette.RoseLo,
        Palette.RoseLip,
    ];

    internal static SceneObject Kit() => new("Kit")
    {
        new SceneObject("Camera", at: new Vector3(0, 0, -10)) { new Camera { CanvasUnits = 70 } },
        new SceneObject("Sea") { new Backdrop() },
        FieldScenes.Kinds(radius: 0.49f, width: 0.11f, static i => new Vector3((86 + i * 100.8f - 540) / 70, (960 - 1222) / 70f, 0)),
        new SceneObject("Canvas", Box.Fill())
        {
            new Canvas(),
            Fonts.Display(60).Lifted().Says("Spindrift kit", TextAlign.Left).At(30, 14, 500, 70),
            Fonts.Body(24, Palette.Foam).Says("1080 × 1920 reference", TextAlign.Right).At(550, 24, 500, 50),
            Fonts.Display(64, Palette.Saffron).Lifted().Says("Display", TextAlign.Left).At(36, 196, 300, 80),
            Fonts.Number(62).Lifted().Says("148.2K", TextAlign.Left).At(286, 196, 300, 80),
            Fonts.Label(32).Says("Label caps", TextAlign.Left).At(484, 196, 300, 80),
            Fonts.Body(30).Says("Body text for rules and help", TextAlign.Right).At(544, 196, 500, 80),
            Swatches(), Buttons(), SmallParts(), Panels(), Cards(), RingNames(), AllIcons(),
        },
    };

    static IEnumerable<SceneObject> RingNames() =>
        ((string[])["Open", "Solid", "Bomb", "Spikes", "Gate", "Clock", "Hit", "Frost", "Burn", "Slow"])
            .Select(static (name, i) => Fonts.Action(22).Says(name).At(36 + i * 100.8f, 1288, 100, 30));

    static IEnumerable<SceneObject> AllIcons() => typeof(Icons).GetFields().Select(static (field, i) =>
    {
        var name = (string)field.GetValue(null)!;
        return new Icon(name).At(45 + i % 13 * 79, 1337 + i / 13 * 81, 48, 48, Fonts.BodyLight(14).Says(name).At(-26, 50, 100, 20));
    });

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
        new BadgeFace().At(701, 517, 46, 46, Fonts.Number(32, Palette.White).Says("!").In(Box.Fill())),
        new BadgeFace().At(765, 517, 46, 46, Fonts.Number(32, Palette.White).Says("3").In(Box.Fill())),
        Fonts.Action(26).Lifted().Says("Crush in", TextAlign.Right).At(780, 516, 146, 50),
        Fonts.Number(52, Palette.Coral).Lifted().Says("0:04", TextAlign.Left).At(936, 512, 120, 56),
        new BarFace { Value = 0.62f, Tones = Tones.Second }.At(36, 592, 236, 34),
        new BarFace { Value = 0.4f }.At(294, 592, 236, 34),
        new BarFace { Value = 1, ShowsFull = true }.At(552, 592, 236, 34),
        new BlocksFace { Lit = 6, Gap = 5, Dark = Palette.Foam.Fade(0.08f) }.At(810, 601, 230, 16),
    ];

    static SceneObject[] Panels() =>
    [
        new PanelFace().At(36, 664, 480, 270,
            Fonts.Display(52).Lifted().Says("Popup", TextAlign.Left).At(30, 20, 300, 70),
            Fonts.Body(27).Tells("Leave the run? Your progress of this stage is kept.").At(30, 84, 420, 80),
            new PushButton("Stay") { Tones = Tones.Second }.At(28, 172, 200, 72),
            new PushButton("Leave") { Tones = Tones.Neutral }.At(246, 172, 200, 72),
            new PushButton { Tones = Tones.Neutral, Icon = Icons.Close }.At(424, -14, 70, 70)),
        new RowFace { IsOwn = true }.At(546, 652, 502, 94,
            Fonts.Number(42, Palette.Saffron).Says("#7", TextAlign.Left).At(24, 0, 80, 94),
            new WellFace { Radius = 100, Darkness = 0.9f }.At(82, 18, 58, 58, new Icon(Icons.Player) { IsFlat = true }.In(Box.Of(44, 44))),
            Fonts.Action(36).Says("You", TextAlign.Left).At(154, 0, 200, 94),
            Fonts.Number(36).Says("1250 RP", TextAlign.Right).At(276, 0, 200, 94)),
        new RowFace().At(552, 760, 491, 73,
            Fonts.Number(40, Palette.Mist).Says("#8", TextAlign.Left).At(18, 0, 80, 73),
            new WellFace { Radius = 100, Darkness = 0 }.At(72, 10, 52, 52,
                new Icon(Icons.Player) { IsFlat = true, Color = Palette.Mist }.In(Box.Of(40, 40))),
            Fonts.Action(32, Palette.Mist).Says("Marlow", TextAlign.Left).At(138, 0, 200, 73),
            Fonts.Number(36, Palette.Mist).Says("1180 RP", TextAlign.Right).At(270, 0, 200, 73)),
        new BubbleFace().At(550, 856, 239, 62, Fonts.Action(26, Palette.Ink).Says("Not enough coins").In(Box.Fill())),
        new ToastFace().At(821, 853, 225, 67,
            Fonts.Action(26).Says("Saved", TextAlign.Left).At(67, 0, 150, 67), new Icon(Icons.Check).At(17, 15, 38, 38)),
    ];

    static IEnumerable<SceneObject> Cards()
    {
        (Rarity Rarity, string Icon)[] cards =
        [
            (Rarity.New, Icons.FrostCard), (Rarity.Common, Icons.BounceCard), (Rarity.Uncommon, Icons.SlowCard),
            (Rarity.Rare, Icons.SawCard), (Rarity.Epic, Icons.BombCard), (Rarity.Legendary, Icons.BurnCard),
        ];
        for (var i = 0; i < cards.Length; i++)
        {
            var (rarity, icon) = cards[i];
            var down = rarity.Crest == Crest.None ? 0 : 6;
            var title = rarity == Rarity.New ? Fonts.Display(27, rarity.Text) : Fonts.Action(22, rarity.Text) with { Tracking = 0 };
            var face = new TileFace
            {
                Frame = rarity.Frame, FrameWidth = 6, Radius = 24, Foot = 0, Outline = 4, Paint = Color.Hex("#14303D"),
            };
            yield return face.At(36 + 141 * i, 980, 124, 158,
                title.Says(rarity.Name).At(0, 14 + down, 124, 30),
                new PipsFace { Lit = rarity.Pips, Color = rarity.Text, Enabled = rarity.Pips > 0 }.At(0, 42 + down, 124, 13),
                new Icon(icon).At(28, (rarity.Pips > 0 ? 62 : 50) + down, 68, 68),
                new CrestFace { Crest = rarity.Crest, Color = rarity.Frame }.At(27, rarity.Crest == Crest.Crown ? -42 : -35, 70, 70));
        }
        yield return WellFace.Locked().At(883, 980, 149, 158,
            new Icon(Icons.Lock).At(44, 22, 62, 62),
            Fonts.Action(22, Palette.Mist).Tells("Clear chapter 7", TextAlign.Centre).At(20, 94, 109, 60));
    }

    internal static SceneObject Upgrades() => new("Upgrades", Box.Fill())
    {
        new Canvas(),
        new Backdrop().In(Box.Fill()),
        new UpgradeButton("Damage") { Value = "148", Level = "Level 17", Factor = "x2", Price = "1.2K", Steps = 8 }.At(34, 1540, 494, 314),
        new UpgradeButton("Income")
        {
            Tones = Tones.Income, Icon = Icons.Income,
            Value = "64", Level = "Level 12", Factor = "x2", Price = "1.9K", Steps = 3, CanPay = false,
        }.At(552, 1540, 494, 314),
        new UpgradeButton("Damage")
        {
            IsTall = true, PriceIcon = Icons.Coin, Value = "312", Level = "Level 26", Price = "4200",
        }.At(40, 1060, 488, 388),
        new UpgradeButton("Income")
        {
            IsTall = true, Tones = Tones.Income, Icon = Icons.Income, PriceIcon = Icons.Coin,
            Value = "96", Level = "Level 21", Price = "9100", CanPay = false,
        }.At(552, 1060, 488, 388),
        new PushButton("Play") { IsDisplay = true, Breathes = true, TextSize = 150 }.At(250, 800, 580, 208),
        new PushButton("Revive") { IsDisplay = true, Tones = Tones.Ad, Icon = Icons.Ad, TextSize = 98 }.At(130, 540, 820, 196),
        new PushButton("Refresh") { Tones = Tones.Second, Icon = Icons.Refresh, Note = "1 free left" }.At(70, 340, 450, 150),
        new PushButton("Take all") { Tones = Tones.Ad, Icon = Icons.Ad, Note = "2 of 2 left" }.At(560, 340, 450, 150),
        new PushButton("Give up") { Tones = Tones.Neutral }.At(330, 180, 420, 110),
    };
}
