using Spindrift.Engine;

namespace Spindrift.Ads;

/// <summary>The ad services of a level, for its scene.</summary>
static class InLevelAds
{
    internal static SceneObject Build() => new("Ads") { new RewardedManager(), new InterstitialManager(), new OrbiskConfigSystem() };
}
