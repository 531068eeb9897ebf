namespace Spindrift.Gameplay;

/// <summary>A dungeon stage that was entered from the dungeon map.</summary>
public interface IDungeonMapStage : IDungeonStageSession
{
    /// <summary>Makes the cards that the ball receives when the first stage begins.</summary>
    IReadOnlyList<OfferCard> BuildPerks();

    /// <summary>The number of cards of this kind that fit into a run on the map, whatever the workshop has unlocked since.</summary>
    int SlotsOf(UpgradeOfferCardSlot kind);

    /// <summary>Seconds inside one ring after which that ring shrinks faster.</summary>
    float StagnationSeconds { get; }

    float StagnationShrinkMultiplier { get; }

    /// <summary>Called once each time that the ball has stayed inside a ring for <see cref="StagnationSeconds"/>.</summary>
    void OnStagnation();

    void OnBallHit(int amount);
}
