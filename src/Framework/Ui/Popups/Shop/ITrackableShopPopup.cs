namespace Spindrift.Framework;

/// <summary>A shop popup that reports from where it was opened.</summary>
public interface ITrackableShopPopup
{
    void InitShopTracking(string? context);
}
