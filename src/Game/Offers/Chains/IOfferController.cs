namespace Spindrift.Offers;

/// <summary>Shows offers to the player. The manager stops and restarts it whenever the server has changed the player's data.</summary>
public interface IOfferController
{
    bool IsInited { get; }

    void RegisterOfferController();

    void UnregisterOfferController();

    void InitOfferController();

    void InitOfferLobbyController();

    void DeinitOfferController();
}
