/*
 * Shows the merged prizes of one purchase as a grid of tiles that are filled one after another.
 * KeyChestsPopup calls HoldCounters before it credits the prizes, then Show, which remembers the
 * purchase, lays out empty tiles and starts Deal to fill them. The remembered chest and count also
 * serve the button that opens as many again, whose text and state ShowAgain renews when the
 * language or the key balance changes.
 */
using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Shows the prizes of the opened chests tile by tile, and a button to open as many again.</summary>
public sealed class KeyChestsResult : Component
{
    const float TileStep = 0.06f, TileArrival = 0.25f, LitTime = 2.5f;

    public readonly PushButton againButton = new() { TextSize = 46, HasPrice = true },
        okButton = new() { Tones = Tones.Second, TextSize = 52 };

    readonly ChestLight _light = new();
    readonly Icon _chest = new();
    readonly Grid _grid = new() { Spacing = new(16), LastLine = TextAlign.Centre };
    readonly List<ChestGroupPrizeCardMini> _tiles = [];
    readonly Follower _view;
    ChestOffer _lastChest;
    int _lastCount;

    internal KeyChestsResult(Action<ChestOffer, int> open, Action close)
    {
        (againButton.Clicked, okButton.Clicked) = (() => open(_lastChest, _lastCount), close);
        _view = this.Follow(ShowAgain).Language().Currency(Currency.Keys);
    }

    /// <summary>The tiles in the order cards, coins, gems.</summary>
    public IReadOnlyList<ChestGroupPrizeCardMini> Tiles => _tiles;

    internal SceneObject Build(float width)
    {
        var panel = Panels.Of(new Insets(Panels.Margin, 100, Panels.Margin, 64), spacing: 30,
            Fonts.Display(100, Palette.Saffron).Lifted().Says().Shrinks(50).In(Box.Across(120)).Key("key_chests_got"),
            _grid.In(Box.Across()),
            new Row { Spacing = 24, Padding = new Insets(0, 16, 0, 0) }.In(Box.Across(),
                againButton.In(Box.Of(600, 136)), okButton.In(Box.Of(260, 136)).Key("ok")));
        panel.Box!.SizeDelta = new(width, 0);
        panel.Add(_chest.In(Crown()));
        // The component is attached to the whole column, so activating its object shows the chest,
        // light and panel together. It starts hidden until KeyChestsPopup switches views.
        var whole = new Column().In(Box.Across(), _light.In(Crown()), panel.With(new Image { Color = Color.Clear })).With(this);
        (whole.ActiveSelf, whole.Box!.Place) = (false, new(0, -70));
        return whole;

        static Box Crown()
        {
            var crown = Box.On(0.5f, 1, 320, 320, y: 70);
            // The chest and the light stand over the top edge of the panel and must not take up a
            // place in its column.
            crown.IgnoresLayout = true;
            return crown;
        }
    }

    /// <summary>Stops the counters until coins and gems fly out of their tiles. Must be called before the prizes are credited.</summary>
    internal static void HoldCounters(List<PrizeInformation> prizes)
    {
        if (Resolver.Find<IVFXSystem>() is not { } effects) return;
        // The hold outlasts the dealing: five prizes give 0.06 × 5 + 0.25 + 0.5 = 1.05 seconds,
        // while the last tile is drawn at about 0.24 and its prize flies at about 0.49.
        var dealt = TileStep * prizes.Count + TileArrival + 0.5f;
        effects.HoldCollectable(Currency.Coins, dealt);
        effects.HoldCollectable(Currency.Gems, dealt);
    }

    internal void Show(ChestOffer chest, int count, List<PrizeInformation> prizes)
    {
        (_lastChest, _lastCount) = (chest, count);
        // The keys were already taken before this call, so the change of balance was met with the
        // previous chest and count. The button needs another refresh now that they are replaced.
        _view.Refresh();
        // A deal that is still running belongs to the tiles that LayOut is about to destroy.
        StopRoutines();
        PrizeInformation[] sorted = [.. prizes.OrderBy(static prize => prize.prizeType)];
        LayOut(sorted.Length);
        _chest.Name = ChestGroupButton.Pictures(chest.Type).Open;
        _chest.Object.CancelTweens();
        _chest.Object.ScaleTo(1, 0.4f).From(new Vector3(0.7f, 1.4f, 1)).Ease(Ease.BackOut).Unscaled();
        _light.Play(_light.Object.Box!.OnScreen.Centre, LitTime);
        FeelParameters.Of(SoundNumber.Prize, VibrationPresetType.LightImpact).Play();
        Run(Deal(sorted));
    }

    /// <summary>Arranges the tiles, the fewer the larger. They take their places at once, so that the buttons do not move.</summary>
    void LayOut(int count)
    {
        // The children are copied first, since destroying a cell changes the collection being
        // walked.
        foreach (var cell in _grid.Object.Children.ToArray()) Game.DestroyNow(cell);
        _tiles.Clear();
        var (columns, scale) = count <= 8 ? (4, 1.9f) : count <= 20 ? (5, 1.5f) : (6, 1.25f);
        // Few prizes get only as many columns as there are tiles: 3 give 3 columns at scale 1.9,
        // 12 give 5 at 1.5, and 25 give 6 at 1.25. The lower bound keeps one column for an empty
        // list.
        _grid.Columns = Math.Clamp(count, 1, columns);
        _grid.Cell = new Vector2(ChestGroupPrizeCardMini.Width, ChestGroupPrizeCardMini.Height) * scale;
        for (var i = 0; i < count; i++)
        {
            _tiles.Add(new ChestGroupPrizeCardMini());
            // The tile keeps its own size and is enlarged by the scale of this lens, which matches
            // the factor in the size of the cell.
            var lens = new SceneObject("Lens", Box.Of(0, 0)) { _tiles[i].Tile() };
            lens.Scale = new Vector3(scale);
            _grid.Object.Add(new SceneObject("Cell", Box.Fill()) { lens });
        }
    }

    IEnumerator Deal(PrizeInformation[] prizes)
    {
        foreach (var (tile, prize) in _tiles.Zip(prizes).ToArray())
        {
            tile.DrawView(prize);
            // Cards stay in their tiles; other prizes fly off 0.25 seconds after their tile is
            // drawn, without holding up the next one.
            if (prize.prizeType != PrizeType.CARD) tile.Object.Later(TileArrival, () => prize.Fly(from: tile.Object)).Unscaled();
            yield return Wait.RealSeconds(TileStep);
        }
    }

    void ShowAgain()
    {
        // Unlike the buttons of the list, this one is disabled when the keys do not suffice, so it
        // does not lead to the offer of keys.
        var keys = _lastCount * _lastChest.Cost;
        (againButton.Text, againButton.Interactable) = (Loc.Format("key_chests_again", _lastCount, keys), KeyChestsPopup.Owned >= keys);
    }
}
