/*
 * Shows a scrolling column of place rewards that lies in the same area as a table's rows and
 * starts hidden. Bind hands the config's rewards to the row collection, whose factory makes the
 * Bands, and Toggle flips the visibility. The table tab binds it on each refresh and hides its own
 * rows while this list is shown.
 */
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

    /// <summary>
    /// Tuple assignment stores from left to right, so _config is set before the rows get their
    /// items. Band.Show reads it, and it is null until the first Bind.
    /// </summary>
    public void Bind(DailyConfig config) => (_config, _rows.Items) = (config, config.PlaceRewards);

    public void Toggle() => Object.ActiveSelf = !IsShown;

    sealed class Band : Component, IRow<InfinitePlaceReward>
    {
        readonly DailyRewardsListView _list;
        readonly Label _places = Fonts.Number(52).Lifted().Says(align: TextAlign.Left).Shrinks(30),
            _goods = Fonts.Number(48).Says(align: TextAlign.Left);
        readonly Icon _chest = new();

        internal Band(DailyRewardsListView list)
        {
            _list = list;
            new RowFace().In(Box.Across(104),
                _places.In(Box.On(0, 0.5f, 180, 104, x: 116)),
                _goods.In(Box.Fill(left: 222, right: 116)),
                _chest.In(Box.On(0, 0.5f, 96, 96, x: 934))).With(this);
        }

        public void Show(InfinitePlaceReward item)
        {
            (_places.Text, _places.Color) = ("#" + InfiniteFormat.Places(item), Places.ColorOf(item.FromPlace));
            _goods.Text = DailyArt.Line(InfiniteFormat.BlobRewards(item, _list._config));
            if (_chest.Object.ActiveSelf = item.HasChest) _chest.Name = DailyArt.Chest(item.Chest);
        }
    }
}
