namespace Spindrift.Upgrades;

/// <summary>Calculates the upgrade tables from their tuning, on a worker thread that starts when this object is created.</summary>
sealed class GlobalConfig : IGlobalConfig
{
    Task<ObsidiaGlobalConfigsSettings> _reading = Task.Run(Read);

    public bool SystemPrepared { get; private set; }

    public IEnumerator SystemPreparing()
    {
        if (SystemPrepared) yield break;
        // Waits for the result, which is almost finished by now. Yielding a frame would take longer.
        var reading = _reading.IsFaulted ? _reading = Task.Run(Read) : _reading;
        Services.Add<IGlobalConfigsSettings>(reading.GetAwaiter().GetResult());
        SystemPrepared = true;
    }

    static ObsidiaGlobalConfigsSettings Read()
    {
        var tuning = UpgradeTuning.Current;
        var configs = new ObsidiaGlobalConfigsSettings();
        configs.Add(RunUpgrades.Damage, tuning.damage.Table(tuning.milestoneFactors));
        configs.Add(RunUpgrades.Income, tuning.income.Table(tuning.milestoneFactors));
        configs.Add(RunUpgrades.StartCash, tuning.startCash.Table());
        configs.Add(RunUpgrades.WorkshopDamage, tuning.workshopDamage.Table(tuning.milestoneFactors));
        configs.Add(RunUpgrades.WorkshopIncome, tuning.workshopIncome.Table(tuning.milestoneFactors));
        return configs;
    }
}
