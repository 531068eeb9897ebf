namespace Spindrift.Framework;

/// <summary>
/// The stages of the loading screen. Those in a block run in parallel, and the blocks in the order in which they are declared here.
/// </summary>
public sealed class LoadingBlocks
{
    /// <summary>The number of blocks: those below, and the loading of the first scene.</summary>
    public const int Count = 6;

    /// <summary>Stages that may delete files which later stages open.</summary>
    public List<LoadingStage> Commands { get; } = [];

    /// <summary>Choices of a tester, before any service exists.</summary>
    public List<LoadingStage> Choices { get; } = [];

    public List<LoadingStage> Downloads { get; } = [];

    /// <summary>Stages that run in parallel to the start of the features.</summary>
    public List<LoadingStage> Services { get; } = [];

    /// <summary>Stages that need the loaded game but run before its first scene appears.</summary>
    public List<LoadingStage> Changes { get; } = [];

    public IReadOnlyList<LoadingStage>[] EndingWith(LoadingStage last) => [Commands, Choices, Downloads, Services, Changes, [last]];
}
