/*
 * Turns the tuning numbers of a parameter block into the specification of one stage. Each number
 * is read once, at construction, with a default beside it for a block that lacks the entry.
 * BuildSpec then takes a node of the map and copies most numbers unchanged, while the first ring,
 * the growth and the hazard depend on the node's kind or row.
 */
namespace Spindrift.Modes;

/// <summary>The difficulty of the map's stages. <see cref="DungeonMapStageSpec"/> explains how each number is used.</summary>
public sealed class DungeonMapGenerationConfig(GameParametersCollection block)
{
    public float SecondsPerFirstRing { get; } = block.GetFloat("secondsPerFirstRing", 4);

    public float StartMultiplier { get; } = block.GetFloat("startMultiplier", 0.45f);

    /// <summary>Factor by which the first ring grows from row to row.</summary>
    public float RowBase { get; } = block.GetFloat("rowBase", 1.06f);

    public float RedMultiplier { get; } = block.GetFloat("redMultiplier", 1.4f);

    public float BossMultiplier { get; } = block.GetFloat("bossMultiplier", 0.13f);

    public float Growth { get; } = block.GetFloat("growth", 1.43f);

    public float BossGrowth { get; } = block.GetFloat("bossGrowth", 1.48f);

    public float HpCurveOffset { get; } = block.GetFloat("hpCurveOffset", 0.78f);

    public float ShrinkBase { get; } = block.GetFloat("shrinkBase", 0.1f);

    public float ShrinkStep { get; } = block.GetFloat("shrinkStep", 0.1f);

    public float ShrinkRampRings { get; } = block.GetFloat("shrinkRampRings", 34);

    public float ShrinkScale { get; } = block.GetFloat("shrinkScale", 1);

    public float HazardBase { get; } = block.GetFloat("hazardBase", 0.05f);

    public float HazardPerRow { get; } = block.GetFloat("hazardPerRow", 0.07f);

    public float BossHazard { get; } = block.GetFloat("bossHazard", 0.45f);

    /// <summary>
    /// Start and boss nodes use their own factor, whatever their row. Other nodes multiply by
    /// RowBase to the power of the row, so row 0 adds nothing; with the defaults, a red node in row
    /// 3 gets 1.4 * 1.06^3, about 1.67.
    /// </summary>
    public float FirstRingMultiplier(DungeonMapNode node) => node.Kind switch
    {
        DungeonMapNodeKind.Start => StartMultiplier,
        DungeonMapNodeKind.Boss => BossMultiplier,
        _ => (node.IsRed ? RedMultiplier : 1) * MathF.Pow(RowBase, node.Row),
    };

    /// <summary>
    /// Linear in the row except for a boss, which has a fixed value. With the defaults, row 3 gives
    /// 0.05 + 0.07 * 3 = 0.26.
    /// </summary>
    public float HazardProgress(DungeonMapNode node) => node.IsBoss ? BossHazard : HazardBase + HazardPerRow * node.Row;

    public DungeonMapStageSpec BuildSpec(DungeonMapNode node, int rings, float baseDps, int seed) => new()
    {
        ringCount = rings, baseDps = baseDps, secondsPerFirstRing = SecondsPerFirstRing, firstRingMultiplier = FirstRingMultiplier(node),
        growth = node.IsBoss ? BossGrowth : Growth, hpCurveOffset = HpCurveOffset, shrinkBase = ShrinkBase, shrinkStep = ShrinkStep,
        shrinkRampRings = ShrinkRampRings, shrinkScale = ShrinkScale, hazardProgress = HazardProgress(node), seed = seed,
    };
}
