namespace Spindrift.Framework;

/// <summary>The layers of the level scene while it is built, from back to front. Nothing in it is awake yet.</summary>
public sealed class LevelLayers
{
    /// <summary>Holds objects that are not visible.</summary>
    public required SceneObject Root { get; init; }

    /// <summary>The object with the <see cref="LevelManager"/>.</summary>
    public required SceneObject Shell { get; init; }

    /// <summary>The HUD: the reference canvas, aligned to the window's upper and lower edges. It fades out behind windows.</summary>
    public SceneObject Top { get; } = new("Top", Edges.Upper());

    /// <inheritdoc cref="Top"/>
    public SceneObject Bottom { get; } = new("Bottom", Edges.Lower());

    /// <summary>Screens that appear in certain states. Each child has a <see cref="UIDisplayElement"/> that names them.</summary>
    public SceneObject Screens { get; } = new("Screens", Box.Fill()) { new Canvas { Order = 10 } };

    /// <summary>Windows that a run opens by number. Others need not be added.</summary>
    public BehaviourMenuWindows Windows { get; } = new();

    /// <summary>Like <see cref="Top"/>, but not dimmed by an open window.</summary>
    public SceneObject Lasting { get; } = new("Top", Edges.Upper());
}
