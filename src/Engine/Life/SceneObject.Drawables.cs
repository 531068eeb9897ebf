namespace Spindrift.Engine;

public sealed partial class SceneObject
{
    readonly List<Drawable> _drawables = [];

    /// <summary>The drawn ones among its components, in order.</summary>
    internal List<Drawable> Drawables => _drawables;
}
