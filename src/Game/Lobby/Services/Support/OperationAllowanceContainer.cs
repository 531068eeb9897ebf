namespace Spindrift.Lobby;

/// <summary>Counts the offers on display. Implemented and registered by the feature that shows them.</summary>
public interface IOfferDisplays
{
    int ActiveDisplaysCount { get; }
}

/// <summary>Decides when data from the server may be applied, so that it does not change what the player is looking at.</summary>
public sealed class OperationAllowanceContainer : IServerSyncAllowanceContainer
{
    public static IOfferDisplays? OfferManager => D.I<IOfferDisplays>();

    /// <summary>Whether products may be updated now: only while no popup is open or opening. May be called on any thread.</summary>
    public static bool IsProductsUpdateAllowed => D.I<IPopupManager>() is { IsPopupOpenedOrOpening: false };

    /// <summary>Whether data from the server may be applied now: only while no offer is on display.</summary>
    public bool IsServerSyncAllowed => OfferManager is null or { ActiveDisplaysCount: 0 };
}
