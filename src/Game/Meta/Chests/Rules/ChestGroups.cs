using static Spindrift.Meta.ChestOffer;

namespace Spindrift.Meta;

/// <summary>Decides which chests appear after a campaign run, in rows of three, by the number of earlier runs.</summary>
public static class ChestGroups
{
    /// <summary>The number of runs without ads and offers of keys. They continue only after all free chests have been opened.</summary>
    public const int GuidedRuns = 2;

    /// <summary>The number of earlier runs from which on the group is chosen at random.</summary>
    const int FirstMix = 8;

    static readonly ChestOffer[] s_plain = [Free, Common, Common, Rare, Rare, Epic];

    static readonly ChestOffer[][] s_groups =
    [
        // The first run fills up the keys to five.
        [Free, Free, Common with { Cost = 5 }],
        [Free, Common, Rare],
        s_plain, s_plain, s_plain, s_plain, s_plain, s_plain,
        [Common, Epic, Free, Rare, Common, Rare],
        [Rare, Free, Rare, Common, Epic, Common],
        [Free, Rare, Common, Epic, Common, Rare],
    ];

    public static IReadOnlyList<ChestOffer> For(int runs) =>
        s_groups[runs < FirstMix ? Math.Max(0, runs) : Dice.Range(FirstMix, s_groups.Length)];

    /// <summary>What each free chest after a run is. In the guided runs the contents are fixed, so a win does not change them.</summary>
    public static ChestOffer FreeChest(int runs, bool isWon) => isWon && runs >= GuidedRuns ? ChestOffer.Won : ChestOffer.Free;

    /// <summary>The number of free chests after a run. It is the same in all random groups.</summary>
    public static int FreeAfter(int runs) => s_groups[Math.Clamp(runs, 0, FirstMix)].Count(static chest => chest.IsFree);
}
