namespace Spindrift.Lobby;

public sealed class OneShotAnimContainer : Component
{
    public AssetReference[] animations = [];

    public AssetReference? GetAnimationByName(string name) => Array.Find(animations, animation => animation.PathToAsset?.shortName == name);
}
