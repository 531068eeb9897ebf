using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// An endless run, as the run controller drives it: <see cref="OnRunStarted"/> once the level can be played, then each frame
/// <see cref="OnActiveTick"/>, <see cref="OnRingsPassed"/> and <see cref="TryGrantEscapeKey"/> as rings go, and
/// <see cref="OnRunFinished"/> once at the end.
/// </summary>
public interface IInfiniteRunSession
{
    /// <summary>The next ring of the stream; null when it has ended.</summary>
    RingModel? NextRing();

    /// <summary>For rings built during the run.</summary>
    Material? LineMaterial { get; }

    /// <inheritdoc cref="LineMaterial"/>
    Material? SlowEffectMaterial { get; }

    /// <summary>At least so many rings are kept ready from the current one outward.</summary>
    int MinAliveRings { get; }

    /// <summary>From the outermost ring's radius to that of a new one.</summary>
    float RingSpacing { get; }

    /// <summary>So long without passing a ring, and the current one shrinks faster.</summary>
    float StagnationSeconds { get; }

    float StagnationShrinkMultiplier { get; }

    /// <summary>The highest count of passed rings that the run has accepted.</summary>
    int Score { get; }

    int KeysCollected { get; }

    bool IsKeyLimitReached { get; }

    /// <summary>Coins earned on the way; the run pays them out at its end.</summary>
    void AddCoinTally(float coins);

    /// <summary>Whether each hit adds the rewarded coin bonus to the tally in place of one coin.</summary>
    bool AppliesRewardedCoinX2 { get; }

    /// <summary>What the run has paid out; known after <see cref="OnRunFinished"/>.</summary>
    int CoinsPaid { get; }

    void OnRunStarted();

    /// <summary>The current ring has changed. Returns the keys to grant now.</summary>
    int OnRingsPassed(int total);

    /// <summary>Whether this escape brings a key; the run counts it.</summary>
    bool TryGrantEscapeKey();

    void OnActiveTick(float seconds);

    void OnRunFinished(InfiniteRunStats stats);

    string GetReviveDescription();

    InfiniteExitTexts GetExitTexts();
}
