namespace Spindrift.Framework;

/// <summary>Makes the button of its object set another box free to be dragged.</summary>
public class DetachedRectTransform : Component
{
    public SceneObject? objectToDetach;

    protected Button? button;

    public virtual void Detach()
    {
        if (!Life.Alive(objectToDetach)) return;
        objectToDetach.Add(new DraggableRectTransform());
        Destroy();
    }

    protected override void Start()
    {
        button = Object.Get<Button>();
        button?.Clicked += Detach;
    }

    protected override void Destroyed() => button?.Clicked -= Detach;
}
