/*
 * Reads the run's time rules from one block, with defaults, when the object is created. Durations
 * go through Ms, which the bots' settings and the longest run use as well, while step and count
 * settings are only kept from being negative.
 */
namespace Spindrift.Modes;

/// <summary>The times won and lost in a run. The document has them in seconds.</summary>
public sealed class TimeAttackTimerConfig(GameParametersCollection block)
{
    public int StartMs { get; } = Ms(block.GetFloat("startTime", 40));
    public int GapBonusMs { get; } = Ms(block.GetFloat("gapBonus", 3));
    public int BreakBonusMs { get; } = Ms(block.GetFloat("breakBonus", 1.5f));
    public int GateBonusMs { get; } = Ms(block.GetFloat("gateBonus", 5));
    public int ClockBonusMs { get; } = Ms(block.GetFloat("clockBonus", 5));
    public int DeathPenaltyMs { get; } = Ms(block.GetFloat("deathPenalty", 10));
    public int ComboWindowMs { get; } = Ms(block.GetFloat("comboWindow", 2));
    public float ComboStep { get; } = Math.Max(0, block.GetFloat("comboStep", 0.25f));
    public int ComboMaxSteps { get; } = Math.Max(0, block.GetInt("comboMaxSteps", 2));
    public int ExtendBonusMs { get; } = Ms(block.GetFloat("extendBonus", 30));
    public int ExtendPerRun { get; } = Math.Max(0, block.GetInt("extendPerRun", 1));
    public int LowTimeWarningMs { get; } = Ms(block.GetFloat("lowTimeWarning", 10));
    public int TickWarningMs { get; } = Ms(block.GetFloat("tickWarning", 5));

    /// <summary>
    /// Rounds to whole milliseconds, so 1.5 gives 1500. Zero, negative numbers and NaN fail the
    /// comparison and infinity fails the finiteness check, so all of them give 0.
    /// </summary>
    public static int Ms(float seconds) => MathF.Round(seconds * 1000) is > 0 and var ms && float.IsFinite(ms) ? (int)ms : 0;
}
