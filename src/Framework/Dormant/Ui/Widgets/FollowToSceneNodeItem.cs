namespace Spindrift.Dormant;

/// <summary>A pooled object that follows another one. It stays in place when that is destroyed.</summary>
public class FollowToSceneNodeItem : DisposablePoolableScriptlet
{
    SceneObject? _target;

    /// <summary>Sets the object to follow; null for none.</summary>
    public void FollowTarget(SceneObject? target) => _target = target;

    protected override void LateUpdate()
    {
        if (Life.Alive(_target) && Object.WorldPosition != _target.WorldPosition) Object.WorldPosition = _target.WorldPosition;
    }

    protected override void Disable()
    {
        _target = null;
        base.Disable();
    }
}
