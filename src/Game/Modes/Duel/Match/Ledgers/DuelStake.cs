using System.Globalization;

namespace Spindrift.Modes;

/// <summary>
/// Calculates stakes and prizes from the player's campaign income. The stake is not charged; it only counts against what duels may earn in
/// a day. A win pays at least the stake, and the full prize if the day's limit allows.
/// </summary>
public static class DuelStake
{
    const string IncomeKey = "duel_stake_level_income", DayKey = "duel_stake_day", NetKey = "duel_stake_day_net",
        KeysKey = "duel_stake_day_keys", EntryDayKey = "duel_stake_entry_day", EntryStakeKey = "duel_stake_entry_stake";

    public readonly record struct Settings(
        float LevelIncomeShare, int MinStake, int LevelsWindow, float FallbackLevelIncome,
        float PrizeMultiplier, int MinPrize, float DayNetCapShare, int KeysPerDayLimit)
    {
        public static Settings Load()
        {
            GameParametersCollection duel = DuelTuning.Block, stake = duel["stake"], prize = duel["prize"];
            return new Settings(
                MathF.Max(0, stake.GetFloat("levelIncomeShare", 0.6f)), Math.Max(1, stake.GetInt("min", 35)),
                Math.Max(1, stake.GetInt("levelsWindow", 5)), MathF.Max(1, stake.GetFloat("fallbackLevelIncome", 100)),
                MathF.Max(1, prize.GetFloat("stakeMultiplier", 1.5f)), Math.Max(0, prize.GetInt("min", 50)),
                MathF.Max(0, duel.GetFloat("dayNetCapLevelIncomeShare", 0.5f)), Math.Max(0, duel.GetInt("keysPerDayLimit", 20)));
        }
    }

    public static string TodayKey => TimeAttackClock.LocalDayKey(TimeAttackClock.UtcNow);

    public static float LevelIncome => LevelIncomeFor(Settings.Load());

    public static int Stake => StakeFor(Settings.Load());

    public static int Prize => PrizeFor(Settings.Load(), Stake);

    public static int DayNetCap => Round5(Settings.Load().DayNetCapShare * LevelIncome);

    /// <summary>Prizes paid today minus the stakes counted.</summary>
    public static int DayNet => Today(NetKey);

    static IPrefs? Prefs => Resolver.Find<IPrefs>();

    /// <summary>Today's key. If the clock was set back by one day, still the day last counted.</summary>
    static string CountedDay
    {
        get
        {
            var day = Prefs?.GetString(DayKey) ?? "";
            DailyCounters.TurnDay(ref day, TodayKey);
            return day;
        }
    }

    public static int Round5(float value) => Math.Max(0, (int)MathF.Round(value / 5) * 5);

    public static void RecordLevelIncome(float rawCoins)
    {
        if (!(rawCoins > 0)) return;
        var kept = Incomes().Append(rawCoins).TakeLast(Settings.Load().LevelsWindow);
        Prefs?.SetString(IncomeKey, string.Join(';', kept.Select(static coins => coins.ToString("0.##", CultureInfo.InvariantCulture))));
    }

    /// <summary>The median income of the last levels won.</summary>
    public static float LevelIncomeFor(Settings settings)
    {
        var incomes = Incomes();
        incomes.Sort();
        return incomes.Count == 0 ? settings.FallbackLevelIncome : (incomes[(incomes.Count - 1) / 2] + incomes[incomes.Count / 2]) / 2;
    }

    public static int StakeFor(Settings settings) =>
        Round5(MathF.Max(settings.MinStake, settings.LevelIncomeShare * LevelIncomeFor(settings)));

    public static int PrizeFor(Settings settings, int stake) => Round5(MathF.Max(settings.MinPrize, settings.PrizeMultiplier * stake));

    public static void OnEntry()
    {
        var stake = Stake;
        SetToday(NetKey, DayNet - stake);
        Prefs?.SetString(EntryDayKey, CountedDay);
        Prefs?.SetInt(EntryStakeKey, stake);
    }

    /// <summary>Takes back the stake of an entry that did not lead to a duel.</summary>
    public static void TakeEntryBack()
    {
        if (Prefs is not { } prefs) return;
        if (prefs.GetString(EntryDayKey) == CountedDay) SetToday(NetKey, DayNet + prefs.GetInt(EntryStakeKey, 0));
        prefs.SetString(EntryDayKey, "");
    }

    /// <summary>The coins for a win, to be credited by the caller. A stake counted on another day is moved to the current one.</summary>
    public static int PayoutForWin()
    {
        var entryDay = Prefs?.GetString(EntryDayKey) ?? "";
        var carried = entryDay != "" && entryDay != CountedDay ? Prefs!.GetInt(EntryStakeKey, 0) : 0;
        Prefs?.SetString(EntryDayKey, "");
        var (stake, net) = (Stake, DayNet);
        var room = DayNetCap + carried - net;
        var payout = room < stake ? stake : Math.Min(room, Prize);
        SetToday(NetKey, net + payout - carried);
        return payout;
    }

    /// <summary>Limits keys to today's allowance; the caller credits the result.</summary>
    public static int TakeKeys(int collected)
    {
        var granted = Math.Max(0, Math.Min(collected, Settings.Load().KeysPerDayLimit - Today(KeysKey)));
        if (granted > 0) SetToday(KeysKey, Today(KeysKey) + granted);
        return granted;
    }

    static List<float> Incomes()
    {
        var incomes = new List<float>();
        foreach (var part in (Prefs?.GetString(IncomeKey) ?? "").Split(';'))
            if (float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out var coins) && coins > 0 && float.IsFinite(coins))
                incomes.Add(coins);
        return incomes;
    }

    static int Today(string counter) => Prefs is { } prefs && prefs.GetString(DayKey) == CountedDay ? prefs.GetInt(counter, 0) : 0;

    static void SetToday(string counter, int value)
    {
        if (Prefs is not { } prefs) return;
        if (prefs.GetString(DayKey) != CountedDay)
        {
            prefs.SetString(DayKey, CountedDay);
            prefs.SetInt(NetKey, 0);
            prefs.SetInt(KeysKey, 0);
        }
        prefs.SetInt(counter, value);
    }
}

public sealed class DuelCampaignIncomeLog : ICampaignIncomeLog
{
    public void RecordLevelIncome(float rawCoins) => DuelStake.RecordLevelIncome(rawCoins);
}
