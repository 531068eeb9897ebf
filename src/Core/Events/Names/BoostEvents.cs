/*
 * Holds the ids of two boost events and the keys of their arguments; the text of a constant, not
 * its name, is what the event bus compares.
 */
namespace Spindrift.Core;

/// <summary>Events about boosts that are switched on or used.</summary>
public static class BoostEvents
{
    public static class BoostClick
    {
        public const string name = "BoostSwitcher.boostClick";

        public static class Args
        {
            public const string boostName = "boostName", lvlTitle = "lvlTitle", isPreInGameBoost = "isPreInGameBoost",
                isAutoActivatedBoost = "isAutoActivatedBoost";
        }
    }

    /// <summary>
    /// Has the same four argument keys as BoostClick, so the event id is what tells the two apart.
    /// </summary>
    public static class BoostUsing
    {
        public const string name = "BoostSwitcher.boostUsing";

        public static class Args
        {
            public const string boostName = "boostName", lvlTitle = "lvlTitle", isPreInGameBoost = "isPreInGameBoost",
                isAutoActivatedBoost = "isAutoActivatedBoost";
        }
    }
}
