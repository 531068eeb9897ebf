namespace Spindrift.Framework;

/// <summary>How a reward disappears when it is claimed.</summary>
public enum ContainerRewardItemType
{
    /// <summary>Uses the default of the sequence.</summary>
    None = 0,
    Destination = 1,
    Disappear = 2,
}

/// <summary>A reward that takes part in a sequence.</summary>
public sealed class ContainerRewardItemView
{
    public ContainerRewardItemType Type;
    public required SceneObject SceneNode;

    /// <summary>Whether it is placed among the big rewards.</summary>
    public bool BigItem;
}

/// <summary>Allows its object to take part in a reward sequence.</summary>
public class ContainerRewardItem : Component
{
    /// <summary>Whether a copy takes part, and the object itself stays in place.</summary>
    public bool clone = true;

    public ContainerRewardItemType Type;

    /// <summary>Returns the views for the sequence. Copies are inactive until a layout uses them.</summary>
    public virtual ContainerRewardItemView[] GetViews() => [new() { Type = Type, SceneNode = clone ? Object.Copy() : Object }];
}
