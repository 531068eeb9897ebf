namespace Spindrift.Modes;

public enum DuelScoringMode
{
    /// <summary>Each point of damage is a point.</summary>
    Damage = 0,

    /// <summary>A point for each ring that a ball breaks.</summary>
    LastHit = 1,
}

/// <param name="EscapeScores">Where last hits count, so does a ring that a ball leaves.</param>
public readonly record struct DuelScoringSettings(DuelScoringMode Mode, bool EscapeScores)
{
    public static DuelScoringSettings Load()
    {
        var duel = DuelTuning.Block;
        var mode = duel.GetString("scoring", "damage") == "last_hit" ? DuelScoringMode.LastHit : DuelScoringMode.Damage;
        return new DuelScoringSettings(mode, duel.GetBool("escapeScores", true));
    }
}
