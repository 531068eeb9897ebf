namespace Spindrift.Framework;

/// <summary>Makes another box draggable when the button on its object is clicked.</summary>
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
