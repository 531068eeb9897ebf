using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Provides skins for the ball and its trail. Runs use the saved ones; only the gallery has a page to choose them.</summary>
sealed class SkinsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("skins", Wardrobe)];

    public override void Install() => Services.Add(SkinCatalogue.CreateManager());

    public override void AddTo(LevelLayers level) => level.Root.Add(new WornSkins(level.Shell.GetBelow<BallLook>(inactive: true)!));

    /// <summary>A scene with all skins, a ball with the chosen ones, and skin chests to open.</summary>
    static SceneObject Wardrobe()
    {
        var skins = SkinsManager.Instance!;
        for (var i = 0; i < 16; i++) skins.CalculatePrizes(ChestType.RARE);
        (skins.CurrentSkinBallID, skins.CurrentSkinTrailID) = (1, 1);
        var scene = GalleryStage.Showing(
            new Grid { Columns = 4, Cell = new(232, 306), Spacing = new(24, 44) }.At(0, 120, 1080, 660, [
                .. skins.configBalls.Select(static (_, id) => new BarSkinCardView(id, isBall: true).In(Box.Fill())),
                .. skins.configTrails.Select(static (_, id) => new BarSkinCardView(id, isBall: false).In(Box.Fill())),
            ]),
            new PushButton { Icon = Icons.ChestEpic, Tones = Tones.Ad, Clicked = () => skins.CalculatePrizes(ChestType.EPIC) }
                .At(390, 1660, 300, 160));
        var ball = new BallLook();
        var orbit = new SceneObject("Orbit", at: new Vector3(0, -5.5f, 0))
        {
            new SceneObject("Ball", at: new Vector3(3.5f, 0, 0), scale: 0.45f) { ball }, new WornSkins(ball),
        };
        orbit.Add(GalleryStage.Does(() => orbit.Count(0, 360, 1.6f, angle => orbit.Angle = angle).Repeat()));
        scene.Add(orbit);
        return scene;
    }
}
