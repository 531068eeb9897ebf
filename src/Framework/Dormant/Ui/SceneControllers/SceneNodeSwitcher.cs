/*
 * Mirrors its own enabled state onto a list of objects through two virtual methods, which other
 * code can also call directly.
 */
namespace Spindrift.Dormant;

/// <summary>Activates and deactivates other objects together with itself.</summary>
public class SceneNodeSwitcher : Component
{
    [Stored] List<SceneObject?> _targetObjects = [];

    /// <summary>
    /// This is the list itself, not a copy, so a caller's changes count from the next switch.
    /// </summary>
    public List<SceneObject?> TargetSceneNodes => _targetObjects;

    public virtual void EnableTargets() => OnOffObjects.SetStatusForObjects(_targetObjects, true);

    public virtual void DisableTargets() => OnOffObjects.SetStatusForObjects(_targetObjects, false);

    protected override void Enable() => EnableTargets();

    protected override void Disable() => DisableTargets();
}
