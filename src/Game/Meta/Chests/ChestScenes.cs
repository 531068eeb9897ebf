using Spindrift.Ads;

namespace Spindrift.Meta;

/// <summary>Gallery: the chest window with real chests, and a separate prize view as in the store.</summary>
static class ChestScenes
{
    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("chests", static () => Window(runs: 6, keys: 14)),
        ("chests-first", static () => Window(runs: 0, keys: 5)),
        ("chests-epic", static () => Window(runs: 7, keys: 32, 1, 3, 5)),
        ("chests-late", Late),
        ("chest-prizes", Prizes),
    ];

    /// <param name="opens">The indices of the chests that open automatically, one after the other.</param>
    static SceneObject Window(int runs, int keys, params int[] opens)
    {
        var variables = Resolver.Need<IGlobalVariables>();
        variables.SetCommonWorldKeys("W1", $"LVL{runs}", runs, save: false);
        variables.SetCurrency(Currency.Keys, keys);
        var scene = GalleryStage.Showing();
        scene.Add([AdsFeature.Managers(), ChestsFeature.Window().With(new Canvas { Order = 10 })]);
        scene.Add(GalleryStage.Does(() => PickChestWindow.Instance!.OpenChestWindow(Loc.Format("run_end_cleared", runs + 1), null)));
        foreach (var (turn, chest) in opens.Index())
            scene.Add(GalleryStage.Does(() => PickChestWindow.Instance!.Group!.m_chestButtons[chest].PressButton(), after: 1 + 2 * turn));
        return scene;
    }

    /// <summary>An epic chest after so many others that their prizes fill two rows.</summary>
    static SceneObject Late() => Window(runs: 7, keys: 18, 5).With(GalleryStage.Does(static () =>
    {
        for (var chest = 0; chest < 6; chest++)
            foreach (var prize in CardsManager.Instance!.CalculatePrizes(ChestType.EPIC))
                PickChestWindow.Instance!.GetCollectionPositionAndPrepare(prize);
    }));

    static SceneObject Prizes()
    {
        var view = new ChestGroupPrizeView { m_isStorePrize = true };
        var chest = new PushButton { Tones = Tones.Second, Icon = Icons.ChestRare };
        chest.Clicked = () => view.ShowView(ChestPrizes.Grant(ChestType.STORE), chest.Object.Box!.OnScreen.Centre);
        return GalleryStage.Showing(chest.At(390, 1400, 300, 200), view.In(Box.Fill())).With(GalleryStage.Does(chest.Click));
    }
}
