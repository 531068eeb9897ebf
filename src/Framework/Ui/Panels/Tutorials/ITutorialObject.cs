namespace Spindrift.Framework;

/// <summary>An object that a tutorial can point at.</summary>
public interface ITutorialObject
{
    SceneObject SceneNode { get; }

    Button? Button { get; }

    Button? CloseButton { get; }

    /// <summary>The object that the pointer moves to.</summary>
    SceneObject? PointerTransform { get; }
}
