namespace Spindrift.Dormant;

/// <summary>Something from a pool that sticks to another object. It stays behind where that is destroyed.</summary>
public class FollowToSceneNodeItem : DisposablePoolableScriptlet
{
    SceneObject? _target;

    /// <summary>Null lets go.</summary>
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
