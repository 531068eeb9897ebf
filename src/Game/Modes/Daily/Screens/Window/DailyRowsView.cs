/*
 * Draws a long table with a small pool of row views. Show stores the entries, sizes the scroll
 * content for the whole list and calls Arrange, which also runs when the content moves or the
 * height changes. Arrange gives each pooled row the entry index it covers and binds it again only
 * if its entry differs. An optional extra view repeats the player's entry at the edge.
 */
using System.Numerics;
using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>
/// A scrolling table. Only visible entries have a row; rows leaving at one end are reused at the other. The player's row can stay at the
/// edge while its place is out of sight.
/// </summary>
public sealed class DailyRowsView : Component
{
    const float Pitch = InfiniteEntryView.Pitch, Margin = 12;

    readonly DailyMode _mode;
    readonly bool _showsRewards;
    readonly List<InfiniteEntryView> _rows = [];
    readonly InfiniteEntryView? _pinned;
    List<InfiniteLeaderboardEntry> _entries = [];
    int _player = -1;
    float _height;

    public DailyRowsView(DailyMode mode, bool showsRewards, bool pinsPlayer)
    {
        (_mode, _showsRewards) = (mode, showsRewards);
        Scroll = new ScrollView { Content = new SceneObject("Rows", Box.FromTop(0)), Moved = Arrange };
        this.In(Box.Fill(), Scroll.In(Box.Fill(), Scroll.Content));
        if (pinsPlayer) Object.Add((_pinned = new InfiniteEntryView(mode)).Object.Named("Pinned"));
    }

    public ScrollView Scroll { get; }

    public bool IsPlayerPinned => _pinned is { Object.ActiveSelf: true };

    public void Show(InfiniteLeaderboardTable table)
    {
        (_entries, _player) = (table.Entries, table.Entries.FindLastIndex(static entry => entry.IsPlayer));
        var content = Scroll.Content.Box!;
        content.SizeDelta = content.SizeDelta with { Y = TopOf(_entries.Count) };
        if (Scroll.Offset.Y > Scroll.Furthest.Y) Scroll.Offset = Scroll.Furthest;
        if (_pinned != null && _player >= 0) Bind(_pinned, _entries[_player]);
        Arrange();
    }

    /// <summary>Scrolls the player's row to the middle as far as possible, aligned so that the first visible row is complete.</summary>
    public void ScrollToPlayer()
    {
        // Number of rows to leave above the player's: with 3 above and the player at index 10, the
        // offset is 7 pitches. The clamp covers both ends of the list and a missing player, whose
        // index is -1.
        var above = (int)(Object.Box!.Size.Y / Pitch / 2);
        Scroll.Stop();
        Scroll.Offset = new Vector2(0, Math.Clamp((_player - above) * Pitch, 0, Scroll.Furthest.Y));
    }

    protected override void LateUpdate()
    {
        if (_height != Object.Box!.Size.Y) Arrange();
    }

    static float TopOf(int index) => Margin + index * Pitch;

    static void Put(InfiniteEntryView row, float top) =>
        row.Object.Box!.Place = row.Object.Box.Place with { Y = -top - RankedRow.Height / 2 };

    void Arrange()
    {
        _height = Object.Box!.Size.Y;
        var offset = Scroll.Offset.Y;
        // The pool only grows. One of the two extra rows makes up for the fraction lost in the
        // cast, the other for a row cut off at the top.
        while (_rows.Count < Math.Min(_entries.Count, (int)(_height / Pitch) + 2))
        {
            _rows.Add(new InfiniteEntryView(_mode));
            Scroll.Content.Add(_rows[^1].Object);
        }
        var first = Math.Max(0, (int)((offset - Margin) / Pitch));
        for (var i = first; i < first + _rows.Count; i++)
        {
            // The remainder keeps an entry on the same row while scrolling. With 5 rows, entries 7
            // to 11 use rows 2, 3, 4, 0, 1; one step further only row 2 changes, from entry 7 to
            // 12.
            var row = _rows[i % _rows.Count];
            if (!(row.Object.ActiveSelf = i < _entries.Count)) continue;
            Put(row, TopOf(i));
            if (row.Entry != _entries[i]) Bind(row, _entries[i]);
        }
        if (_pinned is null) return;
        var top = TopOf(_player) - offset;
        // Clamping leaves the position unchanged only if the row is completely in view, so a
        // difference means it is cut off or gone, and the clamped value is the nearest edge.
        var inSight = Math.Clamp(top, 0, Math.Max(0, _height - RankedRow.Height));
        _pinned.Object.ActiveSelf = _player >= 0 && _entries[_player].Rank >= 1 && inSight != top;
        Put(_pinned, inSight);
    }

    void Bind(InfiniteEntryView row, InfiniteLeaderboardEntry entry) =>
        row.Bind(entry, _mode.Config.GetPlaceReward(entry.Rank), _showsRewards, _mode.Leaderboards.FormatScore);
}
