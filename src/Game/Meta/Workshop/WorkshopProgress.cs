namespace Spindrift.Meta;

/// <summary>
/// The rules of the workshop: damage and income are bought for good with coins. Their levels together reach prizes, and some of those
/// raise the rank, which caps both. A level and its price change within one frame, as do a prize and its effect.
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
        PrizesReached = Math.Clamp(_prefs.GetInt(PrizesKey, 0), 0, _prizes.Length);
    }

    public int RunsUntilOpen => Math.Max(0, StartTutorial.WorkshopUnlockRuns - _variables.GetCampaignRunsCount());

    public bool IsOpen => RunsUntilOpen == 0;

    /// <summary>In the order in which they are reached.</summary>
    public IReadOnlyList<WorkshopPrize> Prizes => _prizes;

    /// <summary>How many of them were paid.</summary>
    public int PrizesReached { get; private set; }

    /// <summary>Null when all were paid.</summary>
    public WorkshopPrize? NextPrize => PrizesReached < _prizes.Length ? _prizes[PrizesReached] : null;

    /// <summary>The levels suffice for a prize that was not paid yet.</summary>
    public bool IsPrizeDue => TotalLevel >= NextPrize?.Level;

    /// <summary>From 0. It follows from the prizes, so it cannot be lost apart from them.</summary>
    public int Rank => (int)Gained(WorkshopGain.Rank, PrizesReached);

    /// <summary>The highest level of each upgrade at this rank.</summary>
    public int LevelLimit => LimitAt(Rank);

    public int TotalLevel => Level(RunUpgrades.WorkshopDamage) + Level(RunUpgrades.WorkshopIncome);

    public bool CanBuyAny => CanBuy(RunUpgrades.WorkshopDamage) || CanBuy(RunUpgrades.WorkshopIncome);

    static IGlobalConfigsSettings Tables => Resolver.Need<IGlobalConfigsSettings>();

    public static int LimitAt(int rank) => (rank + 1) * LevelsOfRank;

    public int Level(UpgradeDescription upgrade) => _variables.GetUpgradeParameter(upgrade.upgradekey);

    public float Value(UpgradeDescription upgrade) => Tables.GetUpgradeValues(upgrade, Level(upgrade))[0];

    /// <summary>Coins for the next level.</summary>
    public long Cost(UpgradeDescription upgrade) => (long)Tables.GetUpgradeCosts(upgrade, Level(upgrade))[0];

    public bool IsLimited(UpgradeDescription upgrade) => Level(upgrade) >= LevelLimit;

    public bool CanBuy(UpgradeDescription upgrade) => !IsLimited(upgrade) && _variables.GetCurrency(Currency.Coins) >= Cost(upgrade);

    /// <summary>One level, if rank and coins allow it.</summary>
    public bool Buy(UpgradeDescription upgrade)
    {
        if (!CanBuy(upgrade)) return false;
        _variables.SubtractCurrency(Currency.Coins, Cost(upgrade), save: true);
        _variables.SetNextUpgradeParameter(upgrade.upgradekey, save: true);
        return true;
    }

    /// <summary>Pays the next prize, if it is due.</summary>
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

    /// <summary>What so many of the prizes bring a slot count, a stat or the rank to; 0 when none of them does.</summary>
    public float Gained(WorkshopGain gain, int prizes)
    {
        for (var i = prizes - 1; i >= 0; i--)
            if (_prizes[i].Gain == gain) return _prizes[i].Amount;
        return 0;
    }

    /// <summary>Slots and stats live in memory, so each start hands them out again, whichever scene comes first.</summary>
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
