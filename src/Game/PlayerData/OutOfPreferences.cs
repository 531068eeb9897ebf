using System.Globalization;

namespace Spindrift.PlayerData;

/// <summary>The first migration: moves currencies and campaign progress out of the preferences, where they used to be stored.</summary>
static class OutOfPreferences
{
    const string LevelsKey = "campaign_levels";

    static readonly string[] s_currencies =
        [Currency.Coins, Currency.Gems, Currency.Keys, "infTicket", "taTicket", "dungeonTicket", "duelTicket"];

    /// <summary>Moves the values. It sets them rather than adding, so running it twice is harmless.</summary>
    public static void Move()
    {
        var resources = Resolver.Need<BaseResourcesController>();
        foreach (var code in s_currencies)
        {
            if (!long.TryParse(Preferences.GetText(code), NumberStyles.Integer, CultureInfo.InvariantCulture, out var amount)) continue;
            if (resources.SetResourceValue(code, amount)) Preferences.Delete(code);
        }
        if (!Preferences.Has(LevelsKey)) return;

        var campaign = Resolver.Need<SimpleLevelManager>();
        foreach (var known in new Saved<Stored>(LevelsKey).Data.levels)
            campaign.GetLevelByNumber(known.number)?.TryToComplete(known.isCompleted ? 100 : Math.Min(known.percent, 99), totalRings: 100);
        Preferences.Delete(LevelsKey);
    }

    sealed class Stored
    {
        public List<StoredLevel> levels = [];
    }

    sealed class StoredLevel
    {
        public int number = 0, percent = 0;
        public bool isCompleted = false;
    }
}
