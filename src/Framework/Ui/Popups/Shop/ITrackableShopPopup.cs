namespace Spindrift.Framework;

/// <summary>A shop that reports where the player came from.</summary>
public interface ITrackableShopPopup
{
    void InitShopTracking(string? context);
}
