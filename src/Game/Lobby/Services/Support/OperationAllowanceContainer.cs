namespace Spindrift.Lobby;

/// <summary>Whoever shows offers registers under this.</summary>
public interface IOfferDisplays
{
    int ActiveDisplaysCount { get; }
}

/// <summary>Keeps news from the server from changing what the player is looking at.</summary>
public sealed class OperationAllowanceContainer : IServerSyncAllowanceContainer
{
    public static IOfferDisplays? OfferManager => D.I<IOfferDisplays>();

    /// <summary>While no popup is open or opening. Workers may ask.</summary>
    public static bool IsProductsUpdateAllowed => D.I<IPopupManager>() is { IsPopupOpenedOrOpening: false };

    /// <summary>While no offer is on display.</summary>
    public bool IsServerSyncAllowed => OfferManager is null or { ActiveDisplaysCount: 0 };
}
