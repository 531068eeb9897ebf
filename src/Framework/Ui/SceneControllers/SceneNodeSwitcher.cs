/*
 * Passes the component's enabled state on to the listed objects, skipping null or destroyed ones.
 * A subclass can override either direction.
 */
namespace Spindrift.Framework;

/// <summary>Switches objects elsewhere on and off with itself.</summary>
public class SceneNodeSwitcher : Component
{
    [Stored] List<SceneObject?> _targetObjects = [];

    /// <summary>
    /// An object added here keeps its state until the next switch.
    /// </summary>
    public List<SceneObject?> TargetSceneNodes => _targetObjects;

    public virtual void EnableTargets() => Switch(true);

    public virtual void DisableTargets() => Switch(false);

    protected override void Enable() => EnableTargets();

    protected override void Disable() => DisableTargets();

    void Switch(bool isOn) => _targetObjects.ForEach(target => target.Live()?.ActiveSelf = isOn);
}
