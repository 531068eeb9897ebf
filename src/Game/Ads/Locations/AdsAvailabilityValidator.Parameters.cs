/*
 * Holds the thresholds of one location and fills them from its entry in the document. The
 * validator hands the same object to its rules and reads the entry into it again when the document
 * changes, so rules see new values at their next validation without being set up again.
 */
namespace Spindrift.Ads;

public partial class AdsAvailabilityValidator
{
    /// <summary>
    /// Keys as they stand in the document. VISIT_INTERVAL_KEY lacks the final "s" of the field that
    /// it fills.
    /// </summary>
    public const string CURRENT_LVL_KEY = "currentLvl", LAST_PURCHASE_KEY = "lastPurchaseInSecond", INTERVAL_KEY = "intervalInSecond",
        LIMIT_KEY = "limitInInterval", USAGE_COUNT_KEY = "usageCountInSession", WIN_LVL_IN_SESSION_KEY = "winLevelsInSession",
        MAX_VISIT_COUNT_SESSION_KEY = "maxVisitCountInSession", MAX_VISIT_COUNT_INTERVAL_KEY = "maxVisitCountInInterval",
        VISIT_INTERVAL_KEY = "visitIntervalInSecond", SECONDS_FROM_INSTALL_KEY = "secondsFromInstall",
        IGNORE_SPECIFIED_PURCHASES_KEY = "ignoreSpecifiedPurchases";

    /// <summary>
    /// A location's entry in the document, shared with its rules. Without an entry every limit is 0, so no ad is offered.
    /// </summary>
    public sealed class ValidationParameters
    {
        public string location = "";

        public int currentLvl, lastPurchaseInSecond, intervalInSecond, limitInInterval, usageCountInSession, winLevelsInSession,
            maxVisitCountInSession, maxVisitCountInInterval, visitIntervalInSeconds, secondsFromInstall;

        public bool ignoreSpecifiedPurchases;

        public string ToDebugString() =>
            $"loc: {location} lvl: {currentLvl} lastPurchase: {lastPurchaseInSecond} interval: {intervalInSecond} limit: {limitInInterval}"
            + $" countInSession: {usageCountInSession} winLvl: {winLevelsInSession} visitCntSession: {maxVisitCountInSession}"
            + $" visitCntInterval: {maxVisitCountInInterval} visitInterval: {visitIntervalInSeconds} fromInstall: {secondsFromInstall}"
            + $" ignoreSpecifiedPurchases: {ignoreSpecifiedPurchases}";

        /// <summary>
        /// A missing key leaves its question open: minimums fall back to 0 and maximums to
        /// int.MaxValue. An entry with only usageCountInSession = 2 thus sets no other limit,
        /// whereas without an entry the maximums stay 0 and tests such as 0 &lt; 0 fail.
        /// </summary>
        internal void Read(GameParametersCollection entry)
        {
            currentLvl = entry.GetInt(CURRENT_LVL_KEY, 0);
            lastPurchaseInSecond = entry.GetInt(LAST_PURCHASE_KEY, 0);
            intervalInSecond = entry.GetInt(INTERVAL_KEY, 0);
            limitInInterval = entry.GetInt(LIMIT_KEY, int.MaxValue);
            usageCountInSession = entry.GetInt(USAGE_COUNT_KEY, int.MaxValue);
            winLevelsInSession = entry.GetInt(WIN_LVL_IN_SESSION_KEY, 0);
            maxVisitCountInSession = entry.GetInt(MAX_VISIT_COUNT_SESSION_KEY, int.MaxValue);
            maxVisitCountInInterval = entry.GetInt(MAX_VISIT_COUNT_INTERVAL_KEY, int.MaxValue);
            visitIntervalInSeconds = entry.GetInt(VISIT_INTERVAL_KEY, 0);
            secondsFromInstall = entry.GetInt(SECONDS_FROM_INSTALL_KEY, 0);
            // True if only the key is missing, but false if there is no entry.
            ignoreSpecifiedPurchases = entry.GetBool(IGNORE_SPECIFIED_PURCHASES_KEY, true);
        }
    }
}
