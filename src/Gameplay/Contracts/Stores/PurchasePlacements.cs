namespace Spindrift.Gameplay;

/// <summary>Where in the game a purchase was made.</summary>
public static class PurchasePlacements
{
    public const string Store = "store", Privileges = "privileges", Keys = "keys",
        TicketAccess = "ticket_access", UpgradeOffer = "upgrade_offer";
}
