namespace Spindrift.Gameplay;

/// <summary>How an endless run went.</summary>
public readonly record struct InfiniteRunStats(bool exitedFromMenu, int expEarned, int coinMultiplier, int revives);
