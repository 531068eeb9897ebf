/*
 * Reads each setting from the server document on every access, so nothing is cached here.
 */
namespace Spindrift.AdOffers;

/// <summary>Settings of the offer to remove ads, from the document "parameters".</summary>
static class NoAdsParams
{
    /// <summary>
    /// "a, ,b" gives "a" and "b". With an empty list AllProductsExists is false, so nothing is
    /// offered.
    /// </summary>
    internal static string[] Products =>
        Block.GetString("no_ads_products", "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// The count starts at -1, so a limit of 10 allows 11 openings.
    /// </summary>
    internal static int MaxSessions => Block.GetInt("maxNoAdsSessions", 10);

    internal static string PopupName => Block.GetString("popupName", nameof(NoAdsPopup));

    internal static string IconName => Block.GetString("iconName", "");

    /// <summary>
    /// Read from the document itself, not from the "noAdsParams" block.
    /// </summary>
    internal static bool AfterInterstitial => Document.GetBool("noAdsAfterInterstitial", false);

    static GameParametersCollection Document => Resolver.Need<ServerJsonParametersManager>()[ServerParameterTypes.Parameters].Data;

    static GameParametersCollection Block => Document["noAdsParams"];
}
