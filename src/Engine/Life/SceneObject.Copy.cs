namespace Spindrift.Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// The whole tree as it stands now, asleep: hand it what is new, then add it where it belongs. Settings are copied
    /// (public fields, plain public properties), private state and listeners of events start fresh. What points into the tree
    /// points into the copy. Whatever goes at the end of this frame is left out. Throws for a tree whose copy would be
    /// broken; whatever is needed many times is better made by a function.
    /// </summary>
    public SceneObject Copy() => new Copier().Tree(this);

    internal SceneObject CopyAlone() =>
        new(Name, Box?.Copy(), Position, tag: Tag, layer: Layer, active: _active) { _rotation = _rotation, _scale = _scale };
}
