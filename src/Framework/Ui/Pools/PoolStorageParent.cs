namespace Spindrift.Framework;

/// <summary>Where a scene parks the pooled objects that know of no other place.</summary>
public sealed class PoolStorageParent : Component, ISceneComponent
{
    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(PoolStorageParent), this);
}
