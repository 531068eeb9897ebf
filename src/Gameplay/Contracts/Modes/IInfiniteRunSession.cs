using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// An endless run, as the run controller drives it: <see cref="OnRunStarted"/> once the level can be played, then each frame
/// <see cref="OnActiveTick"/>, <see cref="OnRingsPassed"/> and <see cref="TryGrantEscapeKey"/> as rings go, and
/// <see cref="OnRunFinished"/> once at the end.
/// </summary>
public interface IInfiniteRunSession
{
    /// <summary>The name of the mode, shown when the run starts.</summary>
    string HudTitle { get; }

    /// <summary>Returns the next ring of the run; null when there are no more.</summary>
    RingModel? NextRing();

    /// <summary>The material for rings that are built during the run.</summary>
    Material? LineMaterial { get; }

    /// <summary>The material of the slow effect for rings that are built during the run.</summary>
    Material? SlowEffectMaterial { get; }

    /// <summary>The least number of unbroken rings to keep ready, from the current one outwards.</summary>
    int MinAliveRings { get; }

    /// <summary>The distance in radius between the outermost ring and a new one.</summary>
    float RingSpacing { get; }

    /// <summary>Seconds without passing a ring after which the current one shrinks faster.</summary>
    float StagnationSeconds { get; }

    float StagnationShrinkMultiplier { get; }

    /// <summary>The highest count of passed rings that the run has accepted.</summary>
    int Score { get; }

    int KeysCollected { get; }

    bool IsKeyLimitReached { get; }

    /// <summary>Adds coins earned during the run, which pays them out at its end.</summary>
    void AddCoinTally(float coins);

    /// <summary>Whether each hit adds the doubled coins of a rewarded ad to the tally, in place of one coin.</summary>
    bool AppliesRewardedCoinX2 { get; }

    /// <summary>The coins that the run has paid out; known after <see cref="OnRunFinished"/>.</summary>
    int CoinsPaid { get; }

    void OnRunStarted();

    /// <summary>Called when the current ring has changed. Returns the number of keys to grant now.</summary>
    int OnRingsPassed(int total);

    /// <summary>Whether this escape brings a key. The run counts the keys that it grants.</summary>
    bool TryGrantEscapeKey();

    void OnActiveTick(float seconds);

    void OnRunFinished(InfiniteRunStats stats);

    string GetReviveDescription();

    InfiniteExitTexts GetExitTexts();
}
