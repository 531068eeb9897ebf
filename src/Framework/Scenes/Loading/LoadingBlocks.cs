namespace Spindrift.Framework;

/// <summary>
/// The stages of the loading screen. Those of a block run together, and the blocks in the order in which they stand here.
/// </summary>
public sealed class LoadingBlocks
{
    /// <summary>Those below, and the loading of the first scene.</summary>
    public const int Count = 6;

    /// <summary>What may wipe the files that later stages open.</summary>
    public List<LoadingStage> Commands { get; } = [];

    /// <summary>What a tester chooses before any service exists.</summary>
    public List<LoadingStage> Choices { get; } = [];

    public List<LoadingStage> Downloads { get; } = [];

    /// <summary>Beside the start of the features.</summary>
    public List<LoadingStage> Services { get; } = [];

    /// <summary>What needs the loaded game, before its first scene shows.</summary>
    public List<LoadingStage> Changes { get; } = [];

    public IReadOnlyList<LoadingStage>[] EndingWith(LoadingStage last) => [Commands, Choices, Downloads, Services, Changes, [last]];
}
