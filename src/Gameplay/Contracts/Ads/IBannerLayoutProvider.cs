namespace Spindrift.Gameplay;

public interface IBannerLayoutProvider
{
    /// <summary>0 without a banner.</summary>
    float GetBannerHeightPixels();
}
