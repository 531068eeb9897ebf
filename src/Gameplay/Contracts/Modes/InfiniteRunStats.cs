namespace Spindrift.Gameplay;

/// <summary>The result of an endless run.</summary>
public readonly record struct InfiniteRunStats(bool exitedFromMenu, int expEarned, int coinMultiplier, int revives);
