namespace Spindrift.Dormant;

/// <summary>Makes its own object available to tutorials. The pointer is placed at the button.</summary>
public class ButtonTutorialObject : Component, ITutorialObject
{
    public Button? button, closeButton;

    public virtual SceneObject SceneNode => Object;

    public Button? Button => button;

    public Button? CloseButton => closeButton;

    public virtual SceneObject? PointerTransform => button?.Object;
}

/// <summary>Makes any object available to tutorials, with any position for the pointer.</summary>
public sealed class SimpleTutorialObject : ButtonTutorialObject
{
    public required SceneObject tutorialSceneNode;
    public SceneObject? pointerTransform;

    public override SceneObject SceneNode => tutorialSceneNode;

    public override SceneObject? PointerTransform => pointerTransform;
}
