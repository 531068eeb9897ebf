using System.Numerics;

namespace Spindrift.DebugTools;

/// <summary>Has a button that detaches a window, which can then be dragged around, and another that puts it back.</summary>
public class DebugDetachedRectTransform : DetachedRectTransform
{
    public Button? destroySelfButton;

    DraggableRectTransform? _draggable;
    SceneObject? _previousParent;
    int _previousIndex;

    public override void Detach()
    {
        if (objectToDetach is not { Parent: { } parent } window || _previousParent != null) return;
        if (_draggable is null) window.Add(_draggable = new DraggableRectTransform());
        (_previousParent, _previousIndex) = (parent, window.SiblingIndex);
        var at = window.WorldPosition;
        window.SetParent(Target(parent), keepWorldPlace: false);
        window.Box!.Place = Vector2.Zero;
        window.WorldPosition = at;
        ShowDetached(true);
    }

    /// <summary>Puts the window back, or destroys it if its former place is gone.</summary>
    public virtual void RestoreParent()
    {
        if (objectToDetach is not { } window) return;
        if (_previousParent.Live() is not { } parent || parent == window.Parent)
        {
            window.Destroy();
            return;
        }
        window.SetParent(parent, keepWorldPlace: false);
        (window.SiblingIndex, window.Box!.Place) = (Math.Min(_previousIndex, parent.Children.Count - 1), Vector2.Zero);
        _previousParent = null;
        ShowDetached(false);
    }

    /// <summary>The new parent of a window that is detached from this one.</summary>
    protected virtual SceneObject Target(SceneObject parent) => parent.Top;

    protected virtual void ShowDetached(bool isDetached)
    {
        _draggable?.Enabled = isDetached;       // when attached, a drag must scroll the list instead
        destroySelfButton?.Object.ActiveSelf = isDetached;
    }

    protected override void Wake()
    {
        destroySelfButton?.Clicked = RestoreParent;
        ShowDetached(false);
    }
}

/// <summary>Adds buttons that resize the detached window.</summary>
public class DebugDetachedRectTransformV1 : DebugDetachedRectTransform
{
    public Button? incSize, decSize;
    public Vector3 buttonScale = new(0.1f);

    public void ButtontransformInc() => Grow(buttonScale);

    public void ButtontransformDec() => Grow(-buttonScale);

    protected override void ShowDetached(bool isDetached)
    {
        base.ShowDetached(isDetached);
        incSize?.Object.ActiveSelf = isDetached;
        decSize?.Object.ActiveSelf = isDetached;
        if (!isDetached) objectToDetach?.Scale = Vector3.One;
    }

    /// <summary>Resizes the window, but never so small that its buttons could not be pressed.</summary>
    void Grow(Vector3 by)
    {
        if (objectToDetach is not { } window || window.Scale.X + by.X < 0.25f) return;
        window.Scale += by;
        window.Position -= by;
    }
}
