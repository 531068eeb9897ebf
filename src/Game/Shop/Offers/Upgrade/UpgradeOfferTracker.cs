using Spindrift.PlayerData;

namespace Spindrift.Shop;

/// <summary>
/// Decides when the upgrade offer is due: once a launch, after two lost runs, or if the last run of the launch before was lost.
/// </summary>
public sealed class UpgradeOfferTracker(IPrefs prefs)
{
    public const string ProductName = ShopProducts.UpgradeOffer, ConfigKey = "upgrade_offer";
    public const string LastRunLostKey = "upgrade_offer_last_run_lost";
    const int SessionLossesToShow = 2;

    bool _lostInPreviousSession = prefs.GetInt(LastRunLostKey, 0) == 1, _shownThisSession;
    int _sessionLosses;

    public static bool FeatureEnabled => Resolver.Find<GameParameters>()?.GetBool(ConfigKey, "enabled", false) ?? false;

    public bool ShouldShow => FeatureEnabled && !_shownThisSession && (_lostInPreviousSession || _sessionLosses >= SessionLossesToShow);

    public void OnRunStarted() => ForgetLastRun();

    public void OnRunLost()
    {
        _sessionLosses++;
        SetLastRunLost(true);
    }

    public void OnRunEndedWithoutLoss() => SetLastRunLost(false);

    public void OnOfferBought() => ForgetLastRun();

    public void MarkShown() => _shownThisSession = true;

    void ForgetLastRun() => SetLastRunLost(_lostInPreviousSession = false);

    void SetLastRunLost(bool isLost) => prefs.SetInt(LastRunLostKey, isLost ? 1 : 0);
}
