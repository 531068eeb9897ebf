using Spindrift.App;
using Spindrift.Outside;

namespace Spindrift.Tests;

public class GalleryTests
{
    static readonly Sheet s_sheet = ReadSheet();

    public static TheoryData<string> Scenes() => [.. Names()];

    internal static string[] Names()
    {
        using var game = TestGame.Start();
        _ = new SpindriftApp();
        return [.. Features.All.SelectMany(static feature => feature.Gallery).Select(static scene => scene.Name)];
    }

    [Theory]
    [MemberData(nameof(Scenes))]
    public void A_scene_is_built_played_and_drawn_without_a_fault(string name)
    {
        using var game = TestGame.Start(new Devices { Sheet = s_sheet });
        new SpindriftApp { Scene = name }.Connect<IAdNetwork>(new HouseAds()).BeginAndLoad();
        var painter = new Painter();
        var mostDrawn = 0;
        for (var i = 0; i < 20; i++)
        {
            game.Play(0.2f);
            game.Game.View.Fill(painter);
            mostDrawn = Math.Max(mostDrawn, painter.Vertices.Length);
        }
        Assert.Equal(name, game.Game.Scenes.Active);
        Assert.NotEqual(0, mostDrawn);
    }

    static Sheet ReadSheet()
    {
        var sheet = new Sheet();
        SheetFile.ReadTable(Path.Combine(AppContext.BaseDirectory, SheetFile.Name), sheet);
        return sheet;
    }
}
