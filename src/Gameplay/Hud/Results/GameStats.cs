using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Shows the results of a run: the progress, the coins, and a row for each card that was taken.</summary>
public sealed class GameStats : Component, IRunStats
{
    public const float HeaderHeight = 421.4f, FooterHeight = 421.6f, RowBaseHeight = 120;

    const int MostInOneColumn = 3;
    const float ColumnWidth = 459, Gap = 16;

    public required Label m_stageNumberText, m_progressText, m_highestProgressNumber, m_earnedCoins;

    public required GameStatsAbilityResult[] m_abilitiesStats;

    /// <summary>The panel, whose height depends on the number of rows.</summary>
    public required SceneObject m_windowRect;

    public static GameStats? Instance => RunHud.Stats as GameStats;

    /// <summary>The values on display. The shares are those of the level's rings.</summary>
    public (int Stage, float Share, float BestShare, int Coins) Shown { get; private set; }

    public void PrepareStats(int stageNumber, float amount, float highestProgressAmount)
    {
        Shown = (stageNumber, amount, highestProgressAmount, Resolver.Need<IPrefs>().GetInt("CoinEarn", 0));
        m_stageNumberText.Text = Loc.Format("stage_n", stageNumber);
        m_progressText.Text = Loc.Format("progress_percent", Percent(amount));
        m_highestProgressNumber.Text = Loc.Format("highest_progress_percent", Percent(highestProgressAmount));
        ShowCoins(Shown.Coins);
        var cards = Resolver.Find<IUpgradeOfferManager>()?.GetOwnedCards() ?? [];
        for (var i = 0; i < m_abilitiesStats.Length; i++)
        {
            m_abilitiesStats[i].Object.ActiveSelf = i < cards.Count;
            if (i < cards.Count) m_abilitiesStats[i].SetStatsInfo(cards[i]);
        }
        var shown = Math.Min(cards.Count, m_abilitiesStats.Length);
        LayoutWindow(shown);
        Report(cards.Take(shown));
    }

    /// <summary>Shows an amount of coins, for an animation that counts them up.</summary>
    public void ShowCoins(int coins) => m_earnedCoins.Text = $"<SPRITE=6>{coins}";

    protected override void Wake()
    {
        if (RunHud.Stats != null) Game.Destroy(Object);
        else RunHud.Stats = this;
    }

    /// <summary>Arranges up to three cards below each other, and more of them smaller and in pairs.</summary>
    void LayoutWindow(int cards)
    {
        var isNarrow = cards <= MostInOneColumn;
        var (scale, height, x, width) = isNarrow ? (1.36f, 190f, -357f, 802f) : (1, 140, -451, 990);
        var columns = isNarrow ? 1 : 2;
        for (var i = 0; i < m_abilitiesStats.Length; i++)
        {
            var row = m_abilitiesStats[i].Object;
            row.Scale = new(scale, scale, 1);
            row.Box!.Size = row.Box.Size with { X = isNarrow ? -2 * x / scale : ColumnWidth - Gap };
            row.Box.Place = new(x + i % columns * ColumnWidth, -(height * (i / columns) + HeaderHeight));
        }
        var rows = cards == 0 ? 0 : RowBaseHeight * scale + height * ((cards - 1) / columns);
        m_windowRect.Box!.Size = new(width, rows + HeaderHeight + FooterHeight);
    }

    static void Report(IEnumerable<OfferCard> cards)
    {
        var names = new Dictionary<string, object>();
        foreach (var card in cards) names[card.cardConfig.cardName.ToLowerInvariant().Replace(' ', '_')] = 0;
        if (names.Count > 0) Guarded.Call<ILevelAnalytics>(analytics => analytics.SendAbilitiesLevelStats(names));
    }

    static int Percent(float share) => (int)MathF.Floor(share * 100);
}
