using static Spindrift.Meta.ChestOffer;

namespace Spindrift.Meta;

/// <summary>Which chests stand after a campaign run, three in a row, by the number of runs before it.</summary>
public static class ChestGroups
{
    /// <summary>The runs before this number have no ads and no offer of keys, and go on only once their free chests are open.</summary>
    public const int GuidedRuns = 2;

    /// <summary>From here on the groups are drawn by lot.</summary>
    const int FirstMix = 8;

    static readonly ChestOffer[] s_plain = [Free, Common, Common, Rare, Rare, Epic];

    static readonly ChestOffer[][] s_groups =
    [
        // The first run tops the keys up to five.
        [Free, Free, Common with { Cost = 5 }],
        [Free, Common, Rare],
        s_plain, s_plain, s_plain, s_plain, s_plain, s_plain,
        [Common, Epic, Free, Rare, Common, Rare],
        [Rare, Free, Rare, Common, Epic, Common],
        [Free, Rare, Common, Epic, Common, Rare],
    ];

    public static IReadOnlyList<ChestOffer> For(int runs) =>
        s_groups[runs < FirstMix ? Math.Max(0, runs) : Dice.Range(FirstMix, s_groups.Length)];

    /// <summary>How many of them are free, whichever mix is drawn.</summary>
    public static int FreeAfter(int runs) => s_groups[Math.Clamp(runs, 0, FirstMix)].Count(static chest => chest.IsFree);
}
