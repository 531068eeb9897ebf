/*
 * Turns gameplay's calls into analytics events. Most methods gather name and value pairs and pass
 * them through Send and SendEvent to AppMetrica, whereas level start, continue and completion go
 * through CommonEvents with the attempt number added. The level, days and VIP state are looked up
 * anew at each call, so nothing has to be kept up to date here. Separately, a coroutine begun in
 * Start reports the player's focus group and then follows its changes until the component is
 * destroyed.
 */
using System.Globalization;
using Spindrift.PublisherSdk;

namespace Spindrift.Reports;

/// <summary>
/// Sends gameplay's analytics in every scene. Named events go to AppMetrica; the start and end of a level go to all services that need
/// them.
/// </summary>
public sealed class AnalyticSender : Component, ILevelAnalytics, IOfferAnalytics
{
    /// <summary>
    /// Set once the groups have loaded and the listener is about to be added; null until then, so
    /// Destroyed has nothing to remove.
    /// </summary>
    IQZFocusGroupProvider? _focusGroupProvider;

    public static AnalyticSender? Instance => Resolver.Find<AnalyticSender>();

    static AppMetricaAnalyticsService? AppMetrica => Orbisk.ServiceLocator.Resolve<AppMetricaAnalyticsService>();

    /// <summary>Number of the present level; -1 outside a run.</summary>
    static int LevelNumber => LevelManager.Instance?.m_level + 1 ?? -1;

    /// <summary>
    /// An m_level of 4 gives "5", and "-1" is sent outside a run.
    /// </summary>
    static string LevelId => LevelNumber.ToString(CultureInfo.InvariantCulture);

    static (string, object) Level => ("level", LevelNumber);

    /// <summary>
    /// The value -1 means either that no engagement service is registered or that it has no
    /// readable first launch date.
    /// </summary>
    static (string, object) Days => ("days_since_reg", Resolver.Find<IUserEngagementInfo>()?.Retention() ?? -1);

    static IVipAutoRewards? Vip => Resolver.Find<IVipAutoRewards>();

    /// <summary>
    /// Without an AppMetrica service the event is dropped silently.
    /// </summary>
    public void SendEvent(string eventName, IReadOnlyDictionary<string, object>? eventParameters = null) =>
        AppMetrica?.SendEvent(eventName, eventParameters);

    public void LevelStart() => CommonEvents.NotifyLevelStart(LevelNumber, LevelId, WithAttempt([]));

    public void LevelContinue(float seconds) => CommonEvents.NotifyLevelContinue(LevelNumber, LevelId, WithAttempt([]));

    public void LevelComplete(bool completed, float seconds, IReadOnlyDictionary<string, string> payload)
    {
        // Copies the payload because the attempt is added to it, and leaves out empty keys.
        // WithAttempt writes last, so a payload entry named "attempt" is replaced.
        Dictionary<string, object> data = [];
        foreach (var (key, value) in payload)
            if (key != "") data[key] = value;
        CommonEvents.NotifyLevelCompleted(LevelNumber, LevelId, completed, WithAttempt(data));
    }

    public void RingDestroyed(int ring) => Send("ring_destroyed", ("ring", ring), Level);

    public void SendAbilitiesLevelStats(IReadOnlyDictionary<string, object> abilities) =>
        Send("abilities_stats", Days, Level, ("abilities", abilities));

    public void RefreshDeck() => Send("refresh_deck_free", Days, Level);

    public void ReviveByGems() => Send("revive_by_gems", Days, Level);

    public void InterstitialAdsStarted(string placement) => Send("int_started", Days, ("placement", placement));

    public void InterstitialAdsCompleted(string placement) => Send("int_completed", Days, ("placement", placement));

    public void RewardAdsStarted(string placement)
    {
        // Comparing with true also covers a missing VIP service: null is not true, so the event is
        // still sent.
        if (Vip?.Active != true) Send("rw_started", Days, ("placement", placement), Level);
    }

    /// <summary>Reports a rewarded ad. Rewards given without an ad are reported by <see cref="VipAutoReward"/>.</summary>
    public void RewardAdsCompleted(string placement)
    {
        // ConsumeGranted is asked on each completion, and the event is held back only when it
        // returns true for this placement.
        if (Vip?.ConsumeGranted(placement) != true) Send("rw_completed", Days, ("placement", placement), Level);
    }

    public void VipAutoReward(string placement) => Send("vip_auto_reward", Days, ("placement", placement), Level);

    public void UpgradeCoreParameter(string placement, int upgradeLevel) =>
        Send("core_upgrades", Days, ("placement", placement), ("upgrade_level", upgradeLevel), Level);

    protected override void Start() => Run(FollowFocusGroup());

    protected override void Destroyed() => _focusGroupProvider?.FocusGroupChanged -= ReportFocusGroup;

    static Dictionary<string, object> WithAttempt(Dictionary<string, object> data)
    {
        data["attempt"] = Resolver.Need<IGlobalVariables>().GetCampaignRunsCount();
        return data;
    }

    static void ReportFocusGroup(IQZFocusGroupProvider groups) => AppMetrica?.ReportUserProfile("focus_group_id", groups.FocusGroup);

    IEnumerator FollowFocusGroup()
    {
        if (Resolver.Find<IQZFocusGroupProvider>() is not { } groups) yield break;
        while (!groups.IsLoaded) yield return null;
        // The present group is reported directly, before subscribing, because the event only tells
        // of changes.
        ReportFocusGroup(_focusGroupProvider = groups);
        groups.FocusGroupChanged += ReportFocusGroup;
    }

    void Send(string name, params ReadOnlySpan<(string Key, object Value)> parameters)
    {
        // If a name occurs twice, the later value wins.
        Dictionary<string, object> map = new(parameters.Length);
        foreach (var (key, value) in parameters) map[key] = value;
        SendEvent(name, map);
    }
}
