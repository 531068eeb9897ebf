namespace Spindrift.Gameplay;

/// <summary>A stage reached over the dungeon map.</summary>
public interface IDungeonMapStage : IDungeonStageSession
{
    /// <summary>Cards that the ball receives when the first stage begins.</summary>
    IReadOnlyList<OfferCard> BuildPerks();

    /// <summary>So long on one ring, and it shrinks faster.</summary>
    float StagnationSeconds { get; }

    float StagnationShrinkMultiplier { get; }

    /// <summary>Once each time that the limit is crossed.</summary>
    void OnStagnation();

    void OnBallHit(int amount);
}
