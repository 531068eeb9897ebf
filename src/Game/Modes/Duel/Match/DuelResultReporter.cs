using Spindrift.Ads;
using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>Records the result of a duel and opens its window. Must be the first listener to the end of a duel.</summary>
public sealed class DuelResultReporter
{
    public const string WinInterstitialPlacement = "duel_win";

    sealed class Shared
    {
        public DuelResult? Pending;
    }

    public DuelResultReporter() => DuelLevelManager.OnResolved += OnDuelResolved;

    public static DuelResult? ConsumePendingResult()
    {
        (var result, Game.Shared<Shared>().Pending) = (Game.Shared<Shared>().Pending, null);
        return result;
    }

    static void OnDuelResolved(DuelResult result)
    {
        try
        {
            Record(result);
        }
        finally
        {
            S.DI<DuelLevelLoader>()?.UnloadDuelLevel();
            Game.Shared<Shared>().Pending = result;
            DuelUpgradeOffersWindow.ResolveIfOpen();
            if (result.PlayerWon) ShowBreak();
            else ShowResultWindow();
        }
    }

    static void Record(DuelResult result)
    {
        Saving.Soon();
        DuelRating.RecordMatch(result.PlayerWon, result.Opponent?.Rating ?? DuelRating.Current);
        DuelBotSwing.RecordResult(result.PlayerWon);
        Resolver.Find<DuelTable>()?.RecordDuel();
        if (!result.PlayerWon || Resolver.Find<LeaderboardManager>() is not { } league) return;
        var rings = S.DI<DuelLevelManager>()?.RingsCleared ?? 0;
        league.OnRunCompleted(rings, rings, result.CoinEarnedThisRun, Guid.NewGuid().ToString(), league.ActiveCycleId);
    }

    /// <summary>Shows an interstitial, with the same minimum intervals as all others.</summary>
    static void ShowBreak()
    {
        if (Resolver.Find<IInterstitialManager>() is not { } ads || ads.BoughtNoAds()
            || Resolver.Find<InterstitialAdsManager>() is { IsInterstitialAvailable: false })
        {
            ShowResultWindow();
            return;
        }
        Resolver.Find<IOfferAnalytics>()?.InterstitialAdsStarted(WinInterstitialPlacement);
        ads.ShowInterstitial(WinInterstitialPlacement, OnWinInterstitialCompleted, ShowResultWindow);
    }

    static void OnWinInterstitialCompleted()
    {
        Resolver.Find<IOfferAnalytics>()?.InterstitialAdsCompleted(WinInterstitialPlacement);
        ShowResultWindow();
    }

    static void ShowResultWindow() => DuelWindows.Show(DuelResultWindow.Link);
}
