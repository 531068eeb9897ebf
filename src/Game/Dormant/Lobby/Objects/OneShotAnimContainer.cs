/*
 * Finds an animation reference by its short name; the first match wins, null if none.
 */
namespace Spindrift.Dormant;

public sealed class OneShotAnimContainer : Component
{
    public AssetReference[] animations = [];

    public AssetReference? GetAnimationByName(string name) => Array.Find(animations, animation => animation.PathToAsset?.shortName == name);
}
