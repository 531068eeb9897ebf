/*
 * Shows one leaderboard entry as a row with a tinted ground, the ranked row itself and the prize
 * for its place. The table creates a few of these and calls Bind again when it reuses them, so
 * Bind must set everything that differs between entries. Entry keeps what was bound last, and the
 * table compares it to skip needless work.
 */
using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>A row of a daily mode's table.</summary>
public sealed class InfiniteEntryView : Component
{
    public const float Pitch = RankedRow.Height + 10;

    readonly RankedRow _row = new();
    readonly Tint _tint = new();
    readonly PlacePrize _prize;

    public InfiniteEntryView(DailyMode mode)
    {
        _prize = new PlacePrize(mode, Box.Of(104, RankedRow.Height), chestSize: 80, textSize: 38);
        this.In(Box.At(40, 0, 1000, RankedRow.Height), _tint.In(Box.Fill()), _row.Build(_prize.Object));
    }

    public InfiniteLeaderboardEntry? Entry { get; private set; }

    /// <param name="showReward">Whether to show the reward; if not, the score moves to the edge.</param>
    public void Bind(InfiniteLeaderboardEntry entry, InfinitePlaceReward? reward, bool showReward, Func<long, string>? formatScore = null)
    {
        Entry = entry;
        // A score below 1 counts as none and never reaches the formatter; without a formatter
        // InfiniteFormat.Score is used.
        var score = entry.Score < 1 ? InfiniteFormat.Nothing : (formatScore ?? InfiniteFormat.Score)(entry.Score);
        _row.Show(new Standing(entry.Rank, entry.Name, score)
        {
            Picture = entry.IsPlayer ? PlayerAvatar.Photo() : entry.Avatar ?? entry.Fetched?.Portrait,
            PictureUrl = entry.Fetched?.avatarUrl ?? "", IsOwn = entry.IsPlayer,
        });
        _tint.Place = entry.Rank;
        if (_prize.Object.ActiveSelf = showReward) _prize.Show(reward);
    }

    /// <summary>The background of a row. The first three have a metallic colour.</summary>
    sealed class Tint : Drawable
    {
        const float Radius = 25;

        public int Place;

        protected override void Draw(Painter painter)
        {
            // Ranks below 1, which mean no place yet, get the same plain ground as those from 4
            // on.
            var ground = Place is >= 1 and <= 3 ? Color.Mix(Palette.Abyss4, Places.ColorOf(Place), 0.45f) : Palette.Abyss4;
            painter.Round(Object.Box!.Rect, Radius, new Paint(ground, ground.Shade(0.75f)));
        }
    }
}
