/*
 * Names the events around a lost level and the keys of their arguments. Each event has a class
 * with its id and an Args class of its own; the outer Args holds a key that those do not repeat.
 * The common prefix "LoseScenario." groups nothing on the bus, which matches whole ids.
 */
namespace Spindrift.Core;

/// <summary>Events after a lost level.</summary>
public static class LoseScenarioEvents
{
    /// <summary>Keys of arguments that these events share.</summary>
    public static class Args
    {
        public const string reason = "reason";
    }

    public static class Lose
    {
        public const string name = "LoseScenario.lose";

        public static class Args
        {
            public const string lvlTitle = "lvlTitle", episodeName = "episodeName", currentScore = "currentScore", progress = "progress",
                difficulty = "difficulty", startKarma = "startKarma", questStars = "questStars", isMainSeason = "isMainSeason",
                resourceEnded = "resourceEnded";
        }
    }

    public static class PrematureExit
    {
        public const string name = "LoseScenario.prematureExit";

        public static class Args
        {
            /// <summary>
            /// These are six of the nine keys of Lose; episodeName, isMainSeason and resourceEnded
            /// are absent.
            /// </summary>
            public const string lvlTitle = "lvlTitle", currentScore = "currentScore", progress = "progress", difficulty = "difficulty",
                startKarma = "startKarma", questStars = "questStars";
        }
    }

    public static class ClickOnCloseBtnOnPreLosePopup
    {
        public const string name = "LoseScenario.clickOnCloseBtnOnPreLosePopup";

        public static class Args
        {
            public const string lvlTitle = "lvlTitle", currentScore = "currentScore";
        }
    }

    public static class ClickOnReplayBtnOnLosePopup
    {
        /// <summary>
        /// The text ends at "Btn", without the "OnLosePopup" of the class name. The exit event does
        /// the same, while the pre-lose event keeps its whole name.
        /// </summary>
        public const string name = "LoseScenario.clickOnReplayBtn";

        public static class Args
        {
            public const string lvlTitle = "lvlTitle", currentScore = "currentScore";
        }
    }

    public static class ClickOnExitBtnOnLosePopup
    {
        public const string name = "LoseScenario.clickOnExitBtn";

        public static class Args
        {
            public const string lvlTitle = "lvlTitle", currentScore = "currentScore";
        }
    }
}
