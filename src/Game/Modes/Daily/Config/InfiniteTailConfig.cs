namespace Spindrift.Modes;

/// <summary>Settings of the endless sequence of rings.</summary>
public sealed class InfiniteTailConfig(GameParametersCollection block)
{
    /// <summary>How many rings are built before the run begins.</summary>
    public int InitialRings { get; } = block.GetInt("initialRings", 24);
    public int MinAliveRings { get; } = block.GetInt("minAliveRings", 16);

    /// <summary>Every ring at a multiple of this number is a gate.</summary>
    public int GatePeriod { get; } = block.GetInt("gatePeriod", 10);
    public float GateHpMultiplier { get; } = block.GetFloat("gateHpMultiplier", 2);
    public float SolidHpMultiplier { get; } = block.GetFloat("solidHpMultiplier", 0);
    public int GateKeys { get; } = block.GetInt("gateKeys", 2);
    public float SolidChance { get; } = block.GetFloat("solidChance", 0.08f);
    public int PaletteBandLength { get; } = block.GetInt("paletteBandLength", 10);

    /// <summary>After this time within one ring, it shrinks faster.</summary>
    public float StagnationSeconds { get; } = block.GetFloat("stagnationSeconds", 5);
    public float StagnationShrinkMultiplier { get; } = block.GetFloat("stagnationShrinkMultiplier", 2);

    public float SecondsPerRing { get; } = block.GetFloat("secondsPerRing", 3.3f);
    public float HpGrowthPerRing { get; } = block.GetFloat("hpGrowthPerRing", 1.25f);
    public float FirstRingHpMultiplier { get; } = block.GetFloat("firstRingHpMultiplier", 1);
    public int DepthHorizon { get; } = block.GetInt("depthHorizon", 100);

    /// <summary>For how many seconds ahead the growth of the player's power is predicted.</summary>
    public float PowerHorizonSeconds { get; } = block.GetFloat("powerHorizonSeconds", 900);
}
