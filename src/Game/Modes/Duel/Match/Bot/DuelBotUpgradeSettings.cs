namespace Spindrift.Modes;

public readonly struct DuelBotUpgradeSettings(
    bool enabled, float thinkMin, float thinkMax, int buysPerThink, int maxDamageOverIncome, float evenZone, bool powerWaves)
{
    /// <summary>The bot buys upgrades during the duel.</summary>
    public readonly bool Enabled = enabled;

    /// <summary>Seconds between two of its decisions.</summary>
    public readonly float ThinkMin = thinkMin, ThinkMax = MathF.Max(thinkMin, thinkMax);
    public readonly int BuysPerThink = Math.Max(1, buysPerThink);

    /// <summary>Levels by which damage may run ahead of income while the bot is behind.</summary>
    public readonly int MaxDamageOverIncome = maxDamageOverIncome;

    /// <summary>How far its share of all points may be from a half and still count as even.</summary>
    public readonly float EvenZone = evenZone;

    /// <summary>It is stronger and weaker by turns.</summary>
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
