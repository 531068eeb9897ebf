namespace Spindrift.Meta;

/// <summary>
/// The rules of the workshop, which sells permanent upgrades of damage and income for coins. The sum of their levels unlocks prizes. Some
/// of these raise the rank, which limits both levels. A level and its price, and a prize and its effect, always change in the same frame.
/// </summary>
public sealed class WorkshopProgress
{
    const string RankKey = "cur_rank", PrizesKey = "cur_prz_id";
    const int LevelsOfRank = 10;

    readonly IPrefs _prefs = Resolver.Need<IPrefs>();
    readonly IGlobalVariables _variables = Resolver.Need<IGlobalVariables>();
    readonly WorkshopPrize[] _prizes;

    public WorkshopProgress(WorkshopTuning tuning)
    {
        _prizes = WorkshopPrize.At(tuning.prizeLevels);
        PrizesReached = _prefs.GetCount(PrizesKey, most: _prizes.Length);
    }

    public int RunsUntilOpen => Math.Max(0, StartTutorial.WorkshopUnlockRuns - _variables.GetCampaignRunsCount());

    public bool IsOpen => RunsUntilOpen == 0;

    /// <summary>All prizes in the order in which they are reached.</summary>
    public IReadOnlyList<WorkshopPrize> Prizes => _prizes;

    /// <summary>The number of prizes that were granted.</summary>
    public int PrizesReached { get; private set; }

    /// <summary>The next prize; null when all were granted.</summary>
    public WorkshopPrize? NextPrize => PrizesReached < _prizes.Length ? _prizes[PrizesReached] : null;

    /// <summary>Whether the next prize has been reached but not granted yet.</summary>
    public bool IsPrizeDue => TotalLevel >= NextPrize?.Level;

    /// <summary>The player's rank, from 0. It is calculated from the granted prizes, so the two always agree.</summary>
    public int Rank => (int)Gained(WorkshopGain.Rank, PrizesReached);

    /// <summary>The highest level of each upgrade at the current rank.</summary>
    public int LevelLimit => LimitAt(Rank);

    public int TotalLevel => Level(RunUpgrades.WorkshopDamage) + Level(RunUpgrades.WorkshopIncome);

    public bool CanBuyAny => CanBuy(RunUpgrades.WorkshopDamage) || CanBuy(RunUpgrades.WorkshopIncome);

    static IGlobalConfigsSettings Tables => Resolver.Need<IGlobalConfigsSettings>();

    public static int LimitAt(int rank) => (rank + 1) * LevelsOfRank;

    public int Level(UpgradeDescription upgrade) => _variables.GetUpgradeParameter(upgrade.upgradekey);

    public float Value(UpgradeDescription upgrade) => Tables.GetUpgradeValues(upgrade, Level(upgrade))[0];

    /// <summary>The price of the next level in coins.</summary>
    public long Cost(UpgradeDescription upgrade) => (long)Tables.GetUpgradeCosts(upgrade, Level(upgrade))[0];

    public bool IsLimited(UpgradeDescription upgrade) => Level(upgrade) >= LevelLimit;

    public bool CanBuy(UpgradeDescription upgrade) => !IsLimited(upgrade) && _variables.GetCurrency(Currency.Coins) >= Cost(upgrade);

    /// <summary>Buys one level. Returns false when the rank or the coins do not allow it.</summary>
    public bool Buy(UpgradeDescription upgrade)
    {
        if (!CanBuy(upgrade)) return false;
        _variables.SubtractCurrency(Currency.Coins, Cost(upgrade), save: true);
        _variables.SetNextUpgradeParameter(upgrade.upgradekey, save: true);
        return true;
    }

    /// <summary>Grants the next prize and returns it, or null if it is not due.</summary>
    public WorkshopPrize? Claim()
    {
        if (!IsPrizeDue) return null;
        var prize = _prizes[PrizesReached++];
        _prefs.SetInt(PrizesKey, PrizesReached);
        var whole = (int)prize.Amount;
        switch (prize.Gain)
        {
            case WorkshopGain.Coins: _variables.AddCurrency(Currency.Coins, whole, save: true); break;
            case WorkshopGain.Rank: _prefs.SetInt(RankKey, whole); break;
            case WorkshopGain.CritChance: _prefs.SetFloat(WorkshopKeys.CritChance, prize.Amount); break;
            case WorkshopGain.CritFactor: _prefs.SetInt(WorkshopKeys.CritFactor, whole); break;
            case WorkshopGain.StartCash: _prefs.SetInt(WorkshopKeys.StartCash, whole); break;
            case WorkshopGain.CoinsPerRing: _prefs.SetInt(WorkshopKeys.CoinsPerRing, whole); break;
        }
        ApplyPrizes();
        return prize;
    }

    /// <summary>The value that the first prizes give to a slot count, a stat or the rank; 0 if none of them changes it.</summary>
    public float Gained(WorkshopGain gain, int prizes)
    {
        for (var i = prizes - 1; i >= 0; i--)
            if (_prizes[i].Gain == gain) return _prizes[i].Amount;
        return 0;
    }

    /// <summary>Applies the effects of all granted prizes. Needed at each start, since slots and stats are not saved themselves.</summary>
    internal void ApplyPrizes()
    {
        var cards = UpgradeOfferManager.Instance;
        cards?.CurrentPrizeID = PrizesReached;
        foreach (var (_, gain, amount) in _prizes.AsSpan(0, PrizesReached))
        {
            switch (gain)
            {
                case WorkshopGain.BallSlots: cards?.BallSlot = Math.Max(cards.BallSlot, (int)amount); break;
                case WorkshopGain.TrailSlots: cards?.TrailSlot = Math.Max(cards.TrailSlot, (int)amount); break;
                case WorkshopGain.CritChance: GameManager.s_critChance = amount; break;
                case WorkshopGain.CritFactor: GameManager.s_critFactor = amount; break;
                case WorkshopGain.StartCash: GameManager.s_startCash = (int)amount; break;
                case WorkshopGain.CoinsPerRing: GameManager.s_coinWave = amount; break;
            }
        }
    }
}
