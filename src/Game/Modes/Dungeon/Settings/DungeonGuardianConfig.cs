namespace Spindrift.Modes;

/// <summary>Settings of the guardian, the last ring of a run. Hit points are relative to an ordinary ring of its stage.</summary>
public sealed class DungeonGuardianConfig(GameParametersCollection block, DungeonGenerationParams defaults)
{
    public float HpMultiplier { get; } = block.GetFloat("hpMultiplier", defaults.guardianHpMultiplier);

    public float DecreaseSpeed { get; } = block.GetFloat("decreaseSpeed", defaults.guardianDecreaseSpeed);

    public float RageSeconds { get; } = block.GetFloat("rageSeconds", defaults.guardianRageSeconds);

    public int ShieldRings { get; } = block.GetInt("shieldRings", defaults.shieldRings);

    public float ShieldHpMultiplier { get; } = block.GetFloat("shieldHpMultiplier", defaults.shieldHpMultiplier);
}
