using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Knows the id by which ad networks recognise a phone. Elsewhere there is none, and it stays empty.</summary>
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

    /// <summary>For systems that answer later. The id of a player who does not want to be recognised is forgotten.</summary>
    public void OnAdvertisingIdentifierReceived(string advertisingId, bool trackingEnabled, string errorMsg) =>
        AdvertisementID = trackingEnabled ? advertisingId : "";

    protected override void Wake() => AdvertisementID = Game.Devices.Machine.AdvertisingId;
}
