namespace Spindrift.Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// Copies the whole tree, without what goes at the end of this frame. The copy sleeps until it is added to a living object. Settings
    /// are copied (public fields, plain public properties); private state and listeners of events start fresh. References into the tree
    /// point into the copy. Throws for a tree whose copy would be broken. What is needed many times is better made by a function.
    /// </summary>
    public SceneObject Copy() => new Copier().Tree(this);

    internal SceneObject CopyAlone() =>
        new(Name, Box?.Copy(), Position, tag: Tag, layer: Layer, active: _active) { _rotation = _rotation, _scale = _scale };
}
