namespace Spindrift.Framework;

/// <summary>The scene of the levels while it is built, from back to front. Nothing in it is awake yet.</summary>
public sealed class LevelLayers
{
    /// <summary>For what is not seen.</summary>
    public required SceneObject Root { get; init; }

    /// <summary>The object of the <see cref="LevelManager"/>.</summary>
    public required SceneObject Shell { get; init; }

    /// <summary>The HUD: the reference canvas at the upper and at the lower edge of the window. It fades behind windows.</summary>
    public SceneObject Top { get; } = new("Top", Edges.Upper());

    /// <inheritdoc cref="Top"/>
    public SceneObject Bottom { get; } = new("Bottom", Edges.Lower());

    /// <summary>Each child with a <see cref="UIDisplayElement"/> that names the states in which it shows.</summary>
    public SceneObject Screens { get; } = new("Screens", Box.Fill()) { new Canvas { Order = 10 } };

    /// <summary>Only windows that a run asks for by number are entered here.</summary>
    public BehaviourMenuWindows Windows { get; } = new();

    /// <summary>Like <see cref="Top"/>, but it stays bright above an open window.</summary>
    public SceneObject Lasting { get; } = new("Top", Edges.Upper());
}
