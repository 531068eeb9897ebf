using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The camera of a run. It looks lower when a banner covers the bottom of the screen.</summary>
public sealed class HautVerrierInGameCamera : Component
{
    /// <summary>The number of campaign levels that are played without banners.</summary>
    const int LevelsWithoutBanner = 4;

    static readonly Vector3 s_aboveBanner = new(0, -2, -10);

    Camera _inGameCamera = null!;

    protected override void Wake() => _inGameCamera = Object.Get<Camera>()!;

    protected override void Enable()
    {
        Guarded.Call<IVFXSystem>(v => v.SetGameCamera(_inGameCamera));
        if (Resolver.Find<IGlobalVariables>()?.GetCampaignRunsCount() > LevelsWithoutBanner
            && Resolver.Find<IInterstitialManager>()?.BoughtNoAds() != true)
            Object.Position = s_aboveBanner;
    }
}
