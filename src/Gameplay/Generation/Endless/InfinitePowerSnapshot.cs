namespace Spindrift.Gameplay;

/// <summary>
/// The player's values from the workshop at the start of an endless run. They are stored with the run, so that its rings stay the same.
/// </summary>
public record struct InfinitePowerSnapshot
{
    public int coreDamageLevel;
    public int coreIncomeLevel;
    public float startCash;

    /// <summary>The critical chance in percent.</summary>
    public float critChance;

    public float critFactor;

    /// <summary>Whether the snapshot was ever taken.</summary>
    public readonly bool IsValid => critFactor > 0;

    public static InfinitePowerSnapshot Capture(LevelGenerationBalanceConfig? tuning)
    {
        var variables = Resolver.Find<IGlobalVariables>();
        var prefs = Resolver.Find<IPrefs>();
        return new InfinitePowerSnapshot
        {
            coreDamageLevel = ReadLevel(variables, tuning?.persistentDamageUpgradeKey),
            coreIncomeLevel = ReadLevel(variables, tuning?.persistentIncomeUpgradeKey),
            startCash = prefs?.GetInt(WorkshopKeys.StartCash, WorkshopKeys.PlainStartCash) ?? WorkshopKeys.PlainStartCash,
            critChance = prefs?.GetFloat(WorkshopKeys.CritChance, 0) ?? 0,
            critFactor = prefs?.GetInt(WorkshopKeys.CritFactor, WorkshopKeys.PlainCritFactor) ?? WorkshopKeys.PlainCritFactor,
        };
    }

    static int ReadLevel(IGlobalVariables? variables, string? key) =>
        variables is null || string.IsNullOrEmpty(key) ? 0 : Math.Max(0, variables.GetUpgradeParameter(key));
}
