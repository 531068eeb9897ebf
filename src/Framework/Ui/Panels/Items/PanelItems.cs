using System.Numerics;

namespace Spindrift.Framework;

public static class PanelItems
{
    /// <summary>Makes an object slide in and out with the panel: <c>coins.At(36, 30).OnPanel(PanelItemLocation.Top, code)</c>.</summary>
    /// <param name="replaces">The name of an item that this one replaces.</param>
    public static SceneObject OnPanel(this SceneObject o, PanelItemLocation location, string name = "", string replaces = "") =>
        o.OnPanel(new PanelItemView { location = location, viewName = name, overridedView = replaces });

    /// <summary>Makes an object slide in and out with the panel, using a view with custom settings.</summary>
    public static SceneObject OnPanel(this SceneObject o, PanelItemView view)
    {
        var place = new Vector3(o.Box!.Place, 0);
        view.xMove = view.location is PanelItemLocation.Left or PanelItemLocation.Right;
        view.canvasGroup = o.Get<CanvasGroup>() ?? o.AddNew<CanvasGroup>();
        view.tutorialTransform ??= o;
        o.Add(view.showTweener = new PositionTweener { From = place, To = place, IsUnscaled = true, Enabled = false });
        if (view.xMove) o.Add(view.scaleTweener = new ScaleTweener { IsUnscaled = true, Enabled = false });
        return o.With(view);
    }
}
