namespace Spindrift.Kit;

/// <summary>The names of the pictures on the game's sheet. Texts show them too: &lt;sprite name="coin"&gt;.</summary>
public static class Icons
{
    // Currencies, tickets and stats.
    public const string Coin = "coin", Gem = "gem", Key = "key", Cash = "cash", TicketInfinite = "ticketInfinite",
        TicketTime = "ticketTime", TicketDuel = "ticketDuel", TicketDungeon = "ticketDungeon", Skipit = "skipit",
        Damage = "damage", Income = "income", CritChance = "critChance", CritFactor = "critFactor", Speed = "speed",
        StartCash = "startCash", CashRing = "cashRing", CoinRing = "coinRing", Xp = "xp";

    // Signs.
    public const string Lock = "lock", Crown = "crown", Settings = "settings", Ad = "ad", Clock = "clock", Star = "star",
        ArrowL = "arrowL", ArrowR = "arrowR", Up = "up", Next = "next", Close = "close", Check = "check", Plus = "plus",
        Refresh = "refresh", TakeAll = "takeAll", Info = "info", Home = "home", Gift = "gift", Trophy = "trophy",
        Quests = "quests", Vip = "vip", Pass = "pass", Race = "race", Offer = "offer", NoAds = "noAds", Heart = "heart",
        Player = "player", TabCards = "tabCards", TabWorkshop = "tabWorkshop", TabHome = "tabHome", TabModes = "tabModes",
        TabStore = "tabStore", KindBall = "kindBall", KindTrail = "kindTrail", KindBoost = "kindBoost", Infinity = "infinity",
        Stopwatch = "stopwatch", Duel = "duel", Gate = "gate", Rings = "rings";

    // Ability cards.
    public const string PowerCard = "cPower", IncomeCard = "cIncome", LearningCard = "cLearning", ShockwaveCard = "cShockwave",
        SawCard = "cSaw", BombCard = "cBomb", LightningCard = "cLightning", BounceCard = "cBounce", BurnCard = "cBurn",
        SlowCard = "cSlow", ShurikenCard = "cShuriken", FrostCard = "cFrost", RayCard = "cRay";

    // Chests, closed and open.
    public const string ChestCommon = "chestCommon", ChestRare = "chestRare", ChestEpic = "chestEpic", OpenEpic = "openEpic",
        OpenRare = "openRare", OpenCommon = "openCommon";
}
