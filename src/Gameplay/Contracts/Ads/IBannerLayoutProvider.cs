namespace Spindrift.Gameplay;

public interface IBannerLayoutProvider
{
    /// <summary>The banner's height in pixels; 0 without a banner.</summary>
    float GetBannerHeightPixels();
}
