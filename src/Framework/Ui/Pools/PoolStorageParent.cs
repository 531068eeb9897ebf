namespace Spindrift.Framework;

/// <summary>Holds a scene's unused pooled objects, unless they have another parent.</summary>
public sealed class PoolStorageParent : Component, ISceneComponent
{
    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(PoolStorageParent), this);
}
