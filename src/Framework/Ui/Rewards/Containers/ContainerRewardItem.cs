namespace Spindrift.Framework;

/// <summary>How a reward leaves when it is claimed.</summary>
public enum ContainerRewardItemType
{
    /// <summary>As its sequence says.</summary>
    None = 0,
    Destination = 1,
    Disappear = 2,
}

/// <summary>A reward that takes part in a sequence.</summary>
public sealed class ContainerRewardItemView
{
    public ContainerRewardItemType Type;
    public required SceneObject SceneNode;

    /// <summary>It is laid out with the big ones.</summary>
    public bool BigItem;
}

/// <summary>Makes its object fit for a sequence of rewards.</summary>
public class ContainerRewardItem : Component
{
    /// <summary>A copy takes part, and the object stays where it is.</summary>
    public bool clone = true;

    public ContainerRewardItemType Type;

    /// <summary>A copy sleeps until a layout takes it.</summary>
    public virtual ContainerRewardItemView[] GetViews() => [new() { Type = Type, SceneNode = clone ? Object.Copy() : Object }];
}
