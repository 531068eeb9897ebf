/*
 * Gives ids and argument keys for the events from the play button to the start, resumption or
 * cancellation of a level. Each event has a class of its own with its id and its keys. Keys are
 * repeated rather than shared, so a change to one such as "lvlTitle" must be made in each class
 * that has it.
 */
namespace Spindrift.Core;

/// <summary>Events on the way into a level.</summary>
public static class StartScenarioEvents
{
    public static class StartLvl
    {
        public const string name = "StartScenario.startLvl";

        public static class Args
        {
            /// <summary>
            /// The keys here are "episodeTitle" and "karma", where the Lose event has "episodeName"
            /// and "startKarma".
            /// </summary>
            public const string lvlTitle = "lvlTitle", episodeTitle = "episodeTitle", difficulty = "difficulty", karma = "karma",
                isMainSeason = "isMainSeason", lvlComplexityId = "lvlComplexityId";
        }
    }

    public static class Resume
    {
        public const string name = "StartScenario.resume";

        public static class Args
        {
            public const string lvlTitle = "lvlTitle";
        }
    }

    public static class ClickOnPlayBtn
    {
        public const string name = "StartScenario.clickOnPlayBtn";

        public static class Args
        {
            public const string lvlTitle = "lvlTitle", lvlId = "lvlId", clickFrom = "clickFrom";
        }
    }

    public static class UserStep
    {
        public const string name = "StartScenario.userStep";

        public static class Args
        {
            public const string userStep = "userStep";
        }
    }

    public static class ClickOnCloseBtn
    {
        public const string name = "StartScenario.clickOnCloseBtn";

        public static class Args
        {
            public const string lvlTitle = "lvlTitle";
        }
    }

    public static class StartMods
    {
        public const string name = "StartScenario.startMods";

        public static class Args
        {
            /// <summary>
            /// itemId stands for "startedGame" here and for "levelCancel" in LevelCancel, while the
            /// common ITEM_ID is "itemId": three different texts.
            /// </summary>
            public const string itemId = "startedGame";
        }
    }

    public static class LevelCancel
    {
        public const string name = "StartScenario.levelCancel";

        public static class Args
        {
            public const string itemId = "levelCancel";
        }
    }
}
