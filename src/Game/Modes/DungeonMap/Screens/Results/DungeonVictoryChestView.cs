/*
 * Plays the opening of a chest inside the screen that holds it. Open clears what an earlier call
 * left and runs Opening, which starts the chest, lets the tiles fly out to a centred grid, holds
 * them there and drops them into smaller rows, then calls done. Grid computes the places for both
 * layouts. The waits in Opening are sums of the animation times, so the constants must be changed
 * with both in mind.
 */
using System.Numerics;
using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>Opens a chest in its place: the rewards fly up, are shown briefly, and drop into rows below.</summary>
sealed class DungeonVictoryChestView : Component
{
    public sealed record Reward(string icon, string count);

    const int MostPerRow = 5;
    /// <summary>
    /// Times are in real seconds. The chest bursts at 3 / 2 = 1.5 s, so the tiles leave it 0.2 s
    /// later.
    /// </summary>
    const float CardsAt = 1.7f, Stagger = 0.3f, FlyTime = 0.35f, ShowTime = 1.6f, DropStagger = 0.06f, DropTime = 0.35f;
    const float ShowScale = 1.15f, RowScale = 0.9f, RowTopY = -130, SingleRowY = -205;

    /// <summary>Scale of a prize card's tile.</summary>
    const float TileScale = 0.53f;

    static readonly Vector2 s_showStep = new(190, 240), s_rowStep = new(180, 205);

    /// <summary>Position of a tile in centred rows around a height, first row on top.</summary>
    public static Vector2 Grid(int index, int count, int perRow, Vector2 step, float centerY)
    {
        // Each row is centred by its own number of tiles. Index 5 of 7 with 4 per row is row 1,
        // column 1 of 3, so x is 0, and y is half a step below the centre.
        var (row, column) = Math.DivRem(index, perRow);
        var inRow = Math.Min(perRow, count - perRow * row);
        return new Vector2(step.X * (column - (inRow - 1) / 2f), step.Y * ((Rows(count, perRow) - 1) / 2f - row) + centerY);
    }

    /// <summary>The contents of a chest, followed by the bonus, coins and gems.</summary>
    public static List<Reward> RewardsOf(DungeonMapRewardGrant grant)
    {
        // Each card prize gets its own entry, while coins and gems are summed into one entry each
        // and left out at zero. Other kinds of prize are not listed.
        List<Reward> rewards =
        [
            .. grant.Prizes.Where(static prize => prize.prizeType == PrizeType.CARD)
                .Select(static prize => new Reward(CardsPerkCatalog.IconOf(prize.id), $"×{prize.count}")),
        ];
        if (grant.Prizes.Total(PrizeType.COINS) is > 0 and var coins) rewards.Add(new Reward(Icons.Coin, $"+{coins}"));
        if (grant.Prizes.Total(PrizeType.GEM) is > 0 and var gems) rewards.Add(new Reward(Icons.Gem, $"+{gems}"));
        return rewards;
    }

    /// <summary>A tile that lies face up, in the size used in the final rows.</summary>
    public static ChestGroupPrizeCard Tile(SceneObject parent, Reward reward, Vector2 place)
    {
        var tile = new ChestGroupPrizeCard();
        parent.Add(tile.Tile());
        tile.DrawPlain(reward.icon).Text = reward.count;
        tile.MoveCard(place, turn: 0, tilt: 0, RowScale * TileScale, alpha: 1);
        return tile;
    }

    /// <summary>
    /// Up to five tiles form one row at -205. With more, the centre moves down so that the top row
    /// stays at -130: two rows are centred at -232.5 and lie at -130 and -335. Six tiles become 3 +
    /// 3.
    /// </summary>
    public static Vector2 RowPlace(int index, int count) => Grid(index, count, PerRow(count), s_rowStep,
        count <= MostPerRow ? SingleRowY : RowTopY - (Rows(count, MostPerRow) - 1) * s_rowStep.Y / 2);

    public void Open(DungeonChest chest, IReadOnlyList<Reward> rewards, Action done)
    {
        StopRoutines();
        // The children are copied to a list first, because destroying them changes the collection
        // being walked.
        Object.Children.ToList().ForEach(Game.DestroyNow);
        Run(Opening(chest, rewards, done));
    }

    /// <summary>
    /// Division rounded up: 7 tiles at 5 per row need 2 rows, and 0 tiles need none.
    /// </summary>
    static int Rows(int count, int perRow) => (count + perRow - 1) / perRow;

    /// <summary>Distributes tiles evenly, so that none is left alone in the last row.</summary>
    static int PerRow(int count) => count <= MostPerRow ? MostPerRow : Rows(count, Rows(count, MostPerRow));

    static void Fly(ChestGroupPrizeCard tile, Vector2 from, Vector2 to, float delay)
    {
        // Tile has drawn the card face up, so it is hidden until its delay is over. During the
        // flight it turns from -180 degrees to 0 and grows from 0.33 to 1.15 of the tile scale.
        tile.HideCard();
        tile.Object.Later(delay, static () => Resolver.Find<IAudioSystem>()?.PlaySFX(SoundNumber.Prize)).Unscaled();
        tile.Object.Count(0, 1, FlyTime, way =>
            tile.MoveCard(Vector2.Lerp(from, to, way), 180 * (way - 1), tilt: 0,
                float.Lerp(0.33f, ShowScale, way) * TileScale, way > 0 ? 1 : 0))
            .Ease(Ease.QuadOut).After(delay).Unscaled();
    }

    static void Drop(ChestGroupPrizeCard tile, Vector2 to, float delay)
    {
        // The start is read now, not after the delay, so the flight must be over when Drop is
        // called.
        var from = tile.AnchoredPosition;
        tile.Object.Count(0, 1, DropTime, way =>
            tile.MoveCard(Vector2.Lerp(from, to, way), turn: 0, tilt: 0, float.Lerp(ShowScale, RowScale, way) * TileScale, alpha: 1))
            .Ease(Ease.SineInOut).After(delay).Unscaled();
    }

    IEnumerator Opening(DungeonChest chest, IReadOnlyList<Reward> rewards, Action done)
    {
        chest.Open(hold: 0.05f);
        yield return Wait.RealSeconds(CardsAt);
        // The chest lies under another parent, so its centre is converted to this object's space;
        // the tiles start 60 above it.
        var origin = TutorialTargets.RectIn(Object, chest.Object).Centre + new Vector2(0, 60);
        var tiles = rewards.Select(reward => Tile(Object, reward, origin)).ToList();
        for (var i = 0; i < tiles.Count; i++)
            Fly(tiles[i], origin, Grid(i, tiles.Count, PerRow(tiles.Count), s_showStep, origin.Y), Stagger * i);
        // Waits for the last tile to start, fly and be seen: 3 tiles take 0.6 + 0.35 + 1.6 = 2.55
        // s. With no rewards the sum is still positive, and done is called all the same.
        yield return Wait.RealSeconds(Stagger * (tiles.Count - 1) + FlyTime + ShowTime);
        for (var i = 0; i < tiles.Count; i++) Drop(tiles[i], RowPlace(i, tiles.Count), DropStagger * i);
        yield return Wait.RealSeconds(DropStagger * (tiles.Count - 1) + DropTime);
        done();
    }
}
