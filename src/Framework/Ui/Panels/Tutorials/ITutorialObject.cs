namespace Spindrift.Framework;

/// <summary>Something that a tutorial can point at.</summary>
public interface ITutorialObject
{
    SceneObject SceneNode { get; }

    Button? Button { get; }

    Button? CloseButton { get; }

    /// <summary>Where the pointer goes.</summary>
    SceneObject? PointerTransform { get; }
}
