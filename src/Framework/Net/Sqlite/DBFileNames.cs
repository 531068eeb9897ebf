/*
 * Gathers the names of SQLite and JSON files in one place, with GemsJson taken from
 * GEModulesFactory.
 */
namespace Spindrift.Framework;

public static class DBFileNames
{
    public const string UserProfile = "userProfile.sqlite", AdaptivityLevels = "adaptivity_lvls.sqlite", Gems = "gems.sqlite";
    public const string GemsJson = GEModulesFactory.EconomyFileName, PreffsJson = "playerPrefs.json", OffersJson = "offers.json";
}
