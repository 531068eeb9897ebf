using System.Globalization;

namespace Spindrift.PlayerData;

/// <summary>The first migration: currencies and the way through the campaign used to lie in the preferences.</summary>
static class OutOfPreferences
{
    const string LevelsKey = "campaign_levels";

    static readonly string[] s_currencies =
        [Currency.Coins, Currency.Gems, Currency.Keys, "infTicket", "taTicket", "dungeonTicket", "duelTicket"];

    /// <summary>It sets and never adds, so it could do no harm twice.</summary>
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
