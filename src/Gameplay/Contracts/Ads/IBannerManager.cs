/*
 * Takes requests to hide the banner, and returns no result to the caller.
 */
namespace Spindrift.Gameplay;

public interface IBannerManager
{
    void RequestHideBanner();
}
