namespace Spindrift.Modes;

/// <param name="Progress">Position of the first stage on the difficulty scale, 0 to 1.</param>
/// <param name="Chest">Chest for a won run; see <see cref="ModeChest"/>.</param>
public sealed record DungeonDifficultyConfig(string Id, float Progress, float HpMultiplier, float ShrinkMultiplier, string Chest)
{
    /// <summary>Applies the values of a block. Missing ones are kept from this instance.</summary>
    internal DungeonDifficultyConfig With(GameParametersCollection block) => new(
        block.GetString("id", Id), block.GetFloat("progress", Progress), block.GetFloat("hpMultiplier", HpMultiplier),
        block.GetFloat("shrinkMultiplier", ShrinkMultiplier), block.GetString("chest", Chest));
}
