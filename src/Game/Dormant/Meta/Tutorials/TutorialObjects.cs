namespace Spindrift.Dormant;

/// <summary>Offers its own object to tutorials; the pointer goes to the button.</summary>
public class ButtonTutorialObject : Component, ITutorialObject
{
    public Button? button, closeButton;

    public virtual SceneObject SceneNode => Object;

    public Button? Button => button;

    public Button? CloseButton => closeButton;

    public virtual SceneObject? PointerTransform => button?.Object;
}

/// <summary>Offers any object to tutorials, with any place for the pointer.</summary>
public sealed class SimpleTutorialObject : ButtonTutorialObject
{
    public required SceneObject tutorialSceneNode;
    public SceneObject? pointerTransform;

    public override SceneObject SceneNode => tutorialSceneNode;

    public override SceneObject? PointerTransform => pointerTransform;
}
