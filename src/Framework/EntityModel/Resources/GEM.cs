/*
 * Holds constants for looking up resources by name, for example through
 * BaseResourcesController.GetResourceByName, which gives null if no resource has that name.
 */
namespace Spindrift.Framework;

public static class GEM
{
    /// <summary>Names of resources that several features use.</summary>
    public static class Resources
    {
        public const string LifeResourceName = "life", GoldResourceName = "gold", CoinResourceName = "coins", StarResourceName = "star";
        public const string ExpResourceName = "exp", SorrelResourceName = "sorrel", CollectableLifeResourceName = "collectableLife";
        public const string AdsTicketResourceName = "adsTicket";
    }
}
