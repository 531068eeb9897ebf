namespace Spindrift.Gameplay;

/// <summary>Names for the places in the game where a purchase can be made.</summary>
public static class PurchasePlacements
{
    public const string Store = "store", Privileges = "privileges", Keys = "keys",
        TicketAccess = "ticket_access", UpgradeOffer = "upgrade_offer";
}
