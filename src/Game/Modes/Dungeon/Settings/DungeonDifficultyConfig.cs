namespace Spindrift.Modes;

/// <param name="Progress">Place of the first stage on the generation scale, 0 to 1.</param>
/// <param name="Chest">Of a run that is won; see <see cref="ModeChest"/>.</param>
public sealed record DungeonDifficultyConfig(string Id, float Progress, float HpMultiplier, float ShrinkMultiplier, string Chest)
{
    /// <summary>What the block lacks stays as it is here.</summary>
    internal DungeonDifficultyConfig With(GameParametersCollection block) => new(
        block.GetString("id", Id), block.GetFloat("progress", Progress), block.GetFloat("hpMultiplier", HpMultiplier),
        block.GetFloat("shrinkMultiplier", ShrinkMultiplier), block.GetString("chest", Chest));
}
