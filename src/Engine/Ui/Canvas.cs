using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// The root of a user interface. Its box covers the window in canvas units, at least 1080 x 1920 of them;
/// world coordinates below it are pixels from the lower left corner.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>Canvases are drawn, and get touches, in this order; higher ones lie on top.</summary>
    public int Order;

    /// <summary>Pixels of a canvas unit.</summary>
    public float ScaleFactor => Screen.Scale;

    protected internal override void Wake() => Fit();

    protected internal override void Enable() => Game.View.Add(this);

    protected internal override void Disable() => Game.View.Remove(this);

    internal void Draw(Painter painter)
    {
        Fit();
        Draw(Object, painter, 1);
    }

    void Fit()
    {
        var box = Object.Box ?? throw new InvalidOperationException($"The canvas {Object.Name} has no box");
        var scale = ScaleFactor;
        var size = new Vector2(Screen.Width, Screen.Height) / scale;
        if (box.SizeDelta == size && Object.Scale.X == scale) return;
        box.SizeDelta = size;
        box.Place = size * scale / 2;
        Object.Scale = new Vector3(scale, scale, 1);
    }

    static void Draw(SceneObject o, Painter painter, float alpha)
    {
        if (!o.ActiveSelf || o.Box is null) return;
        if (o.Get<CanvasGroup>() is { Enabled: true } group) alpha *= group.Alpha;
        if (alpha <= 0) return;
        foreach (var drawable in o.Drawables)
        {
            if (!drawable.IsOn) continue;
            painter.Use(null);
            painter.Place = View.Flat(o.World);
            painter.Alpha = alpha;
            drawable.Draw(painter);
        }
        for (var i = 0; i < o.Children.Count; i++) Draw(o.Children[i], painter, alpha);
    }
}
