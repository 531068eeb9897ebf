using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>Lists the rewards by place, in the position of the table.</summary>
public class DailyRewardsListView : Component
{
    readonly Rows<InfinitePlaceReward> _rows;
    DailyConfig _config = null!;

    public DailyRewardsListView()
    {
        _rows = new(_ => new Band(this).Object);
        var bands = new Column { Spacing = 10, Padding = new Insets(40, 12, 40, 12) }.In(Box.FromTop()).With(_rows);
        this.In(Box.Fill(), bands.Scrolls(Box.Fill())).ActiveSelf = false;
    }

    public bool IsShown => Object.ActiveSelf;

    public void Bind(DailyConfig config) => (_config, _rows.Items) = (config, config.PlaceRewards);

    public void Toggle() => Object.ActiveSelf = !IsShown;

    sealed class Band : Component, IRow<InfinitePlaceReward>
    {
        /// <summary>Position and width of the text that names the goods, in one or two lines.</summary>
        const float WordsAt = 66, WordsWidth = 706;

        readonly DailyRewardsListView _list;
        readonly Label _places = Fonts.Number(52).Lifted().Says(align: TextAlign.Left).Shrinks(30),
            _goods = Fonts.Number(44).Says(align: TextAlign.Left),
            _words = Fonts.BodyLight(26).Tells();
        readonly Icon _chest = new();

        internal Band(DailyRewardsListView list)
        {
            _list = list;
            new RowFace().In(Box.Across(112),
                _places.In(Box.On(0, 0.5f, 150, 112, x: 101)),
                _goods.At(178, 10, 692, 56),
                _words.In(Box.Fill(left: 178, top: WordsAt, right: 116)),
                _chest.In(Box.On(0, 0.5f, 96, 96, x: 934))).With(this);
        }

        public void Show(InfinitePlaceReward item)
        {
            (_places.Text, _places.Color) = ("#" + InfiniteFormat.Places(item), Places.ColorOf(item.FromPlace));
            _goods.Text = DailyArt.Line(InfiniteFormat.BlobRewards(item, _list._config));
            _words.Text = InfiniteFormat.Reward(item, _list._config);
            Object.Box!.Size = Object.Box.Size with { Y = WordsAt + _words.PreferredHeight(WordsWidth) + 10 };
            if (_chest.Object.ActiveSelf = item.HasChest) _chest.Name = DailyArt.Chest(item.Chest);
        }
    }
}
