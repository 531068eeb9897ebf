namespace Spindrift.Meta;

/// <summary>The pictures and texts of workshop prizes.</summary>
static class PrizeLook
{
    static readonly string[] s_numerals = ["I", "II", "III", "IV", "V"];

    extension(WorkshopPrize prize)
    {
        internal string Icon => prize.Gain switch
        {
            WorkshopGain.Rank => Icons.Crown,
            WorkshopGain.Coins => Icons.Coin,
            WorkshopGain.BallSlots => Icons.KindBall,
            WorkshopGain.TrailSlots => Icons.KindTrail,
            WorkshopGain.CritChance => Icons.CritChance,
            WorkshopGain.CritFactor => Icons.CritFactor,
            WorkshopGain.StartCash => Icons.StartCash,
            WorkshopGain.CoinsPerRing => Icons.CoinRing,
            _ => Icons.Star,
        };

        /// <summary>The amount in a short form for the corner of the picture.</summary>
        internal string Sign => prize.Gain switch
        {
            WorkshopGain.None => "",
            WorkshopGain.Rank => Numeral((int)prize.Amount),
            WorkshopGain.Coins => Number(prize.Amount / 1000) + "K",
            WorkshopGain.CritChance => Numbers.Percent(prize.Amount),
            WorkshopGain.CritFactor => "×" + Number(prize.Amount),
            WorkshopGain.CoinsPerRing => "+" + Number(prize.Amount),
            _ => Number(prize.Amount),
        };

        internal string LocalizedTitle => prize.Gain switch
        {
            WorkshopGain.None => Loc.Format("level_n", prize.Level),
            WorkshopGain.Rank => Loc.Format("rank_n", prize.Sign),
            WorkshopGain.Coins => Loc.Get("coins"),
            _ => Loc.Get("ability"),
        };

        internal string Description => prize.Gain switch
        {
            WorkshopGain.Rank => Loc.Format("workshop_prize_rank", WorkshopProgress.LimitAt((int)prize.Amount)),
            WorkshopGain.Coins => Loc.Format("workshop_prize_coins", Number(prize.Amount)),
            WorkshopGain.BallSlots => Loc.Get("workshop_prize_ball"),
            WorkshopGain.TrailSlots => Loc.Get("workshop_prize_trail"),
            WorkshopGain.CritChance => Loc.Format("workshop_prize_crit_chance", prize.Sign),
            WorkshopGain.CritFactor => Loc.Format("workshop_prize_crit_factor", prize.Sign),
            WorkshopGain.StartCash => Loc.Format("workshop_prize_start_cash", prize.Sign),
            WorkshopGain.CoinsPerRing => Loc.Format("workshop_prize_coins_a_ring", prize.Sign),
            _ => "",
        };
    }

    internal static string Numeral(int rank) => s_numerals[Math.Min(rank, s_numerals.Length - 1)];

    internal static string Number(float value) => Numbers.Text(value);
}
