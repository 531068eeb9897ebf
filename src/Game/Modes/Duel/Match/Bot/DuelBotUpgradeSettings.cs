namespace Spindrift.Modes;

public readonly struct DuelBotUpgradeSettings(
    bool enabled, float thinkMin, float thinkMax, int buysPerThink, int maxDamageOverIncome, float evenZone, bool powerWaves)
{
    /// <summary>Whether the bot buys upgrades during the duel.</summary>
    public readonly bool Enabled = enabled;

    /// <summary>Range of seconds between two purchase decisions.</summary>
    public readonly float ThinkMin = thinkMin, ThinkMax = MathF.Max(thinkMin, thinkMax);
    public readonly int BuysPerThink = Math.Max(1, buysPerThink);

    /// <summary>How many levels damage may be ahead of income while the bot is behind.</summary>
    public readonly int MaxDamageOverIncome = maxDamageOverIncome;

    /// <summary>How far the bot's share of all points may differ from half and still count as even.</summary>
    public readonly float EvenZone = evenZone;

    /// <summary>Whether the bot alternates between strong and weak phases.</summary>
    public readonly bool PowerWaves = powerWaves;

    public static DuelBotUpgradeSettings Load()
    {
        var duel = DuelTuning.Block;
        return new DuelBotUpgradeSettings(
            duel.GetBool("botUpgrades", false), duel.GetFloat("botThinkMin", 0.8f), duel.GetFloat("botThinkMax", 1.6f),
            duel.GetInt("botBuysPerThink", 1), duel.GetInt("botMaxDamageOverIncome", 10), duel.GetFloat("botEvenZone", 0.1f),
            duel.GetBool("botPowerWaves", true));
    }
}
