using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// Places components, so that the code of a window reads like its drawing: <c>new PanelFace().At(70, 640,
/// 940, 1010, Fonts.Display().Says("Revive").At(0, 40, 940, 110), _revive.At(60, 538, 820, 196))</c>.
/// </summary>
public static class Placing
{
    /// <summary>Makes an object for the component, measured from its parent's top left corner, y downwards.</summary>
    public static SceneObject At(
        this Component component, float x, float y, float width, float height, params ReadOnlySpan<SceneObject> children) =>
        component.In(Box.At(x, y, width, height), children);

    /// <summary>Makes an object for the component with any box.</summary>
    public static SceneObject In(this Component component, Box box, params ReadOnlySpan<SceneObject> children)
    {
        var o = new SceneObject(component.GetType().Name, box) { component };
        foreach (var child in children) o.Add(child);
        return o;
    }

    /// <summary>Moves an object within its parent, measured like <see cref="At"/>.</summary>
    public static SceneObject In(this SceneObject o, float x, float y, float width, float height)
    {
        var to = Box.At(x, y, width, height);
        (o.Box!.AnchorMin, o.Box.AnchorMax, o.Box.SizeDelta, o.Box.Place) = (to.AnchorMin, to.AnchorMax, to.SizeDelta, to.Place);
        return o;
    }

    /// <summary>Adds another component to an object that is built in one expression.</summary>
    public static SceneObject With(this SceneObject o, Component component)
    {
        o.Add(component);
        return o;
    }

    /// <summary>Names an object, so that it can be found.</summary>
    public static SceneObject Named(this SceneObject o, string name)
    {
        o.Name = name;
        return o;
    }

    /// <summary>A label with this style.</summary>
    public static Label Says(this TextStyle style, string text = "", TextAlign align = TextAlign.Centre) =>
        new() { Style = style, Text = text, Align = align };

    /// <summary>A label with this style for longer texts: lines break at the width of the box, beginning at its top.</summary>
    public static Label Tells(this TextStyle style, string text = "", TextAlign align = TextAlign.Left) =>
        new() { Style = style, Text = text, Align = align, Wraps = true, Anchor = TextAnchor.Top };

    /// <summary>Lets the text shrink to fit its box, down to a size that is still readable.</summary>
    public static Label Shrinks(this Label label, float smallest = 20)
    {
        label.SmallestSize = smallest;
        return label;
    }
}
