using System.Numerics;

namespace Spindrift.Engine;

/// <summary>Draws a frame: the world through its cameras, then the canvases, each from back to front.</summary>
public sealed class View
{
    readonly List<Camera> _cameras = [];
    readonly List<Drawable> _world = [];
    readonly List<Canvas> _canvases = [];
    readonly Painter _painter = new();

    internal void Add(Camera camera)
    {
        var i = _cameras.FindIndex(c => c.Order > camera.Order);
        _cameras.Insert(i < 0 ? _cameras.Count : i, camera);
    }

    internal void Remove(Camera camera) => _cameras.Remove(camera);

    internal void Add(Canvas canvas) => _canvases.Add(canvas);

    internal void Remove(Canvas canvas) => _canvases.Remove(canvas);

    internal void Show(Drawable drawable)
    {
        if (drawable.Object.Box is null) _world.Add(drawable);
    }

    internal void Hide(Drawable drawable)
    {
        if (drawable.Object.Box is null) _world.Remove(drawable);
    }

    internal void Draw(Game game)
    {
        if (game.Devices.Graphics is not { } graphics) return;
        Fill(_painter);
        graphics.Draw(_painter);
    }

    /// <summary>Fills the painter without sending it to the graphics device.</summary>
    public void Fill(Painter painter)
    {
        painter.Begin();
        SortWorld();
        Sort(_cameras, static (a, b) => a.Order > b.Order);
        FitCanvases();
        foreach (var camera in _cameras)
            if (TopCanvasOf(camera) is null) Draw(camera, painter);
        foreach (var canvas in _canvases)
        {
            canvas.Draw(painter);
            if (canvas.Camera is { IsOn: true } camera && TopCanvasOf(camera) == canvas) Draw(camera, painter);
        }
        painter.End();
    }

    /// <summary>A picture of what one camera sees now, in the size of the window. It is empty without a graphics card.</summary>
    public Texture Photograph(Camera camera)
    {
        SortWorld();
        FitCanvases();
        return Paint(Screen.Width, Screen.Height, painter =>
        {
            foreach (var canvas in _canvases)
                if (canvas.Camera == camera) canvas.Draw(painter);
            Draw(camera, painter);
        });
    }

    /// <summary>Draws a picture once, on black. Coordinates are pixels from the lower left corner.</summary>
    public static Texture Paint(int width, int height, Action<Painter> draw)
    {
        var picture = new Texture(width, height, new byte[4 * width * height]);
        if (Game.Current.Devices.Graphics is not { } graphics) return picture;
        var painter = new Painter();
        painter.Begin();
        draw(painter);
        painter.End();
        graphics.Draw(painter, picture);
        return picture;
    }

    /// <summary>The cameras in the order in which they draw.</summary>
    internal List<Camera> Cameras => _cameras;

    /// <summary>The canvases from back to front.</summary>
    public List<Canvas> Canvases => _canvases;

    /// <summary>Fits the canvases to the window and sorts them.</summary>
    internal void FitCanvases()
    {
        Sort(_canvases, static (a, b) => a.Order > b.Order);
        for (var i = 0; i < _canvases.Count; i++) _canvases[i].Fit();
    }

    Canvas? TopCanvasOf(Camera camera)
    {
        for (var i = _canvases.Count - 1; i >= 0; i--)
            if (_canvases[i].Camera == camera) return _canvases[i];
        return null;
    }

    void Draw(Camera camera, Painter painter)
    {
        for (var i = 0; i < _world.Count; i++)
        {
            var drawable = _world[i];
            var o = drawable.Object;
            if (!camera.Sees(o)) continue;
            var world = o.World;
            drawable.DrawAt(painter, Flat(world) * camera.ToPixels(world.M43), alpha: 1);
        }
    }

    /// <summary>The two-dimensional part of a transform.</summary>
    internal static Matrix3x2 Flat(in Matrix4x4 m) => new(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);

    void SortWorld() => Sort(_world, static (a, b) =>
        a.Sorting != b.Sorting ? a.Sorting > b.Sorting
        : a.Order != b.Order ? a.Order > b.Order
        : a.Object.World.M43 < b.Object.World.M43);

    // The list is nearly sorted from the frame before, so an insertion sort passes over it once. It keeps the order of equals.
    static void Sort<T>(List<T> list, Func<T, T, bool> isBehind)
    {
        for (var i = 1; i < list.Count; i++)
        {
            for (var j = i; j > 0 && isBehind(list[j - 1], list[j]); j--) (list[j - 1], list[j]) = (list[j], list[j - 1]);
        }
    }
}
