namespace Spindrift.Offers;

/// <summary>Brings offers to the player. The manager stops and starts it around each change that comes from the server.</summary>
public interface IOfferController
{
    bool IsInited { get; }

    void RegisterOfferController();

    void UnregisterOfferController();

    void InitOfferController();

    /// <summary>Its lobby is ready.</summary>
    void InitOfferLobbyController();

    void DeinitOfferController();
}
