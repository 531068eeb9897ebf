/*
 * Holds the names and argument keys of the events about a won level, as string constants without
 * behaviour. Each nested class stands for one event: its name constant identifies the event, and
 * its inner Args class lists the keys of the values that go with it. The constants are compiled
 * into the assemblies that use them, so those must be rebuilt when a value changes.
 */
namespace Spindrift.Core;

/// <summary>Events after a won level.</summary>
public static class WinScenarioEvents
{
    public static class Win
    {
        public const string name = "WinScenario.win";

        public static class Args
        {
            public const string lvlTitle = "lvlTitle", episodeName = "episodeName", currentScore = "currentScore",
                currentStarCount = "currentStarCount", isMainSeason = "isMainSeason", isFirstLevelComplete = "isFirstLevelComplete",
                moves = "moves", difficulty = "difficulty", startKarma = "startKarma", questStars = "questStars";
        }
    }

    public static class ClickOnMapBtn
    {
        public const string name = "WinScenario.clickOnMapBtn";

        public static class Args
        {
            public const string lvlTitle = "lvlTitle", currentScore = "currentScore", currentStarCount = "currentStarCount";
        }
    }

    public static class ClickOnNextLvlBtn
    {
        public const string name = "WinScenario.clickOnNextLvlBtn";

        public static class Args
        {
            public const string lvlTitle = "lvlTitle", currentScore = "currentScore", currentStarCount = "currentStarCount";
        }
    }

    public static class WinRewards
    {
        public const string name = "WinScenario.WinRewards";

        public static class Args
        {
            /// <summary>
            /// The text of this key differs from the constant's name, unlike the other keys here.
            /// </summary>
            public const string itemId = "winReward";
        }
    }
}
