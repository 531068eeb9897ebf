using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Knows the id by which ad networks recognise a phone. It is empty on other machines.</summary>
public sealed class AdvertisementIDHelper : Component
{
    sealed class State
    {
        public string Id = "";
    }

    public static string AdvertisementID
    {
        get => Game.Shared<State>().Id;
        private set => Game.Shared<State>().Id = value;
    }

    /// <summary>Called by systems that deliver the id later. It is not kept if the player has switched tracking off.</summary>
    public void OnAdvertisingIdentifierReceived(string advertisingId, bool trackingEnabled, string errorMsg) =>
        AdvertisementID = trackingEnabled ? advertisingId : "";

    protected override void Wake() => AdvertisementID = Game.Devices.Machine.AdvertisingId;
}
