/*
 * Gives names to texts that go into events: event ids, argument keys and the values stored under
 * them. In the first two groups one constant is the key and its neighbours are values for it,
 * while Args and ArgValues keep keys and values apart. The classes within Events instead pair
 * event ids with the keys of their own arguments. Being constants, the texts are copied into the
 * code that uses them, so other assemblies must be rebuilt after a change.
 */
namespace Spindrift.Core;

/// <summary>Keys and values of events about how players use the game.</summary>
public static class CommonEventsAndConstants
{
    /// <summary>The key of an event's type, and its values.</summary>
    public static class EventTypes
    {
        /// <summary>
        /// SetArg(EVENT_TYPE, QUEST_STATE_EVENT) stores "QuestStateEvent" under "Type". The text
        /// "AdId" is a value here; the argument key "adid" in Args differs from it only in case, so
        /// the two are not interchangeable.
        /// </summary>
        public const string EVENT_TYPE = "Type", BUSINESS_EVENT = "BusinessEvent", DESIGN_EVENT = "DesignEvent",
            PROGRESSION_EVENT = "ProgressionEvent", RESOURCE_EVENT = "ResourceEvent", DELAYED_EVENT = "DelayedEvent",
            TOOLTIP_EVENT = "TooltipEvent", QUEST_STATE_EVENT = "QuestStateEvent", ISO_ACTION_EVENT = "IsoActionEvent",
            SCENE_INITIALIZED_EVENT = "SceneInitializedEvent", ADVERTISEMENT_IDENTIFIER_EVENT = "AdId";
    }

    /// <summary>The key of an event's category, and its values.</summary>
    public static class Categories
    {
        /// <summary>
        /// QUEST_TRACKING is the one text here that begins with a small letter.
        /// </summary>
        public const string CATEGORY = "Category", SETTINGS = "Settings", SOCIAL = "Social", SCENE = "Scene",
            CONVERSATION = "Conversation", QUEST_TRACKING = "questTracking";
    }

    /// <summary>Further keys of arguments.</summary>
    public static class Args
    {
        /// <summary>
        /// The spelling varies, as in "SubCategory", "flowType" and "trackPriceLess", so use the
        /// constants instead of writing a key by hand. PARENT_QUEST_NAME is "parentQuest", without
        /// the "Name" that "questName" has.
        /// </summary>
        public const string SUB_CATEGORY = "SubCategory", RESULT = "Result", DELAYED_ID = "delayedId", FLOW_TYPE = "flowType",
            RESOURCE_CURRENCY = "resourceCurrency", AMOUNT = "amount", ITEM_TYPE = "itemType", ITEM_ID = "itemId", MOD_NAME = "modName",
            TRACK_PRICELESS = "trackPriceLess", TRACK_EMPTY = "trackEmpty", QUEST_NAME = "questName", QUEST_STATE = "questState",
            PREV_QUEST_STATE = "prevQuestState", PARENT_QUEST_NAME = "parentQuest", CONVERSATION_NAME = "ConversationName",
            VARIABLE_NAME = "VariableName", ACTOR_NAME = "ActorName", CONVERSANT_NAME = "ConversantName", BENCH_PARROTS = "BenchParrots",
            BUNDLE_TYPE = "BundleType", QUEST_COST = "questCost", SCENE_NAME = "sceneName", ARG_1 = "arg1", ARG_2 = "arg2",
            ARG_3 = "arg3", ARG_4 = "arg4", ARG_5 = "arg5", ADVERTISEMENT_ID = "adid";
    }

    /// <summary>Values of the arguments.</summary>
    public static class ArgValues
    {
        /// <summary>
        /// Case varies here too: UNLOCK is "unlock" but OPEN is "Open", and NOPE is all capitals.
        /// </summary>
        public const string NOPE = "NOPE", TURN_ON = "TurnOn", TURN_OFF = "TurnOff", OPEN = "Open", SUCCESS = "Success", FAIL = "Fail",
            LOGIN = "Login", LOGOUT = "Logout", SINK = "sink", SOURCE = "source", CONTINUITY = "continuity", DRUM_FORTUNE = "drumFortune",
            DRUM_LOST = "drumLost", BOOSTER = "booster", DRUM_SPIN = "drumSpin", DRUM_PRIZE = "drumPrize",
            VIDEO_AD_REWARD = "videoAdReward", FREE_RESOURCE = "freeResource", UNLOCK_EPISODE = "unlockEpisode", PAID = "paid",
            FRIENDS_HELP = "friendsHelp", STARS = "stars", UNLOCK = "unlock", SOCIAL_LOGIN_REWARD = "socialLoginReward", SALE = "Sale",
            CLICK = "Click", SHOW = "Show", HIDE = "Hide", USER_ACTION = "UserAction", ENTER = "Enter", BUTTONS_SHOW = "ButtonsShow",
            START = "Start", LOADER = "Loader", LOBBY = "Lobby", TEXT_INPUT_SHOW = "TextInputShow";
    }

    public static class TooltipArgs
    {
        public const string BUTTON = "Button";
    }

    public static class IsoActionArgs
    {
        /// <summary>
        /// IMAGE_SELECTUI is the beginning of the texts for show and hide, and BUILD that of
        /// "BuildObject" and "BuildCompleted". A test by prefix would mix them up, so compare whole
        /// texts.
        /// </summary>
        public const string ISO_ACTION_EVENT_TYPE = "IsoActionEventType", BUILD_COMPLETED = "BuildCompleted",
            QUEST_ACTIONS_COMPLETED = "QuestActionsCompleted", IDLE = "Idle", QUEST_ACTION_TYPE = "QuestActionType",
            ISO_OBJECT_NAME = "IsoObjectName", ISO_OBJECT_STATE_NAME = "IsoObjectStateName", STARTED_BY_CHARACTER = "StartedByCharacter",
            STARTED_BY_USER = "StartedByUser", IDLE_EVENT_TYPE = "IdleEventType", SET_TILE = "SetTile", BUILD_OBJECT = "BuildObject",
            IMAGE_SELECTUI = "ImageSelectUI", IMAGE_SELECTUI_SHOW = "ImageSelectUIShow", IMAGE_SELECTUI_HIDE = "ImageSelectUIHide",
            BUILD = "Build", GOTO = "GoTo", X = "X", Y = "Y", CHARACTER = "Character";
    }

    /// <summary>Events about where the player came from, and how a level goes.</summary>
    public static class Events
    {
        public static class AFRawAttribution
        {
            public const string name = "AF.Attribution.Raw";

            public static class Args
            {
                public const string data = "data";
            }
        }

        public static class Attribution
        {
            public const string name = "Adjust.Attribution";

            public static class Args
            {
                /// <summary>
                /// trackerToken stands for "tracker_token" and trackerName for "tracker_name"; the
                /// other keys read as their constants do.
                /// </summary>
                public const string trackerToken = "tracker_token", trackerName = "tracker_name", network = "network",
                    campaign = "campaign", adgroup = "adgroup", creative = "creative", adid = "adid";
            }
        }

        public static class InGame
        {
            /// <summary>
            /// Two event ids share one set of argument keys. The bus matches whole ids, so an
            /// observer of both needs a subscription for each, or one to every event.
            /// </summary>
            public const string ingameMatch = "InGame.match", levelProgress = "InGame.levelProgress";

            public static class Args
            {
                public const string count = "count", levelName = "levelName";
            }
        }
    }
}
