using Spindrift.Ads;
using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>Records the result of a duel and opens its window. Must be the first listener to the end of a duel.</summary>
public sealed class DuelResultReporter
{
    public const string WinInterstitialPlacement = "duel_win";

    /// <summary>Seconds for which the field stays after the end, so that the players see whose ball was crushed.</summary>
    const float LastMoment = 0.75f;

    /// <summary>Seconds until the window of the result covers the field.</summary>
    const float WindowOpens = 0.4f;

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
            Game.Shared<Shared>().Pending = result;
            DuelUpgradeOffersWindow.ResolveIfOpen();
            Action goOn = result.PlayerWon ? ShowBreak : ShowResultWindow;
            var level = S.DI<DuelLevelLoader>();
            if (level is null || result.WasPrematureExit)
            {
                level?.UnloadDuelLevel();
                goOn();
            }
            else
            {
                level.Object.Later(LastMoment, goOn).Unscaled();
                level.Object.Later(LastMoment + WindowOpens, level.UnloadDuelLevel).Unscaled();
            }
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
