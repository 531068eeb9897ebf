using System.Numerics;

namespace Spindrift.Lobby;

/// <summary>Colours that blend into each other, the last into the first, and drift across a box.</summary>
public sealed class Rainbow
{
    public Color[] colors =
    [
        new(1, 0.23f, 0.23f), new(1, 0.55f, 0.1f), new(1, 0.88f, 0.1f), new(0.24f, 0.86f, 0.35f), new(0.12f, 0.78f, 1),
        new(0.29f, 0.42f, 1), new(0.71f, 0.3f, 1),
    ];

    /// <summary>The angle in degrees, the speed in cycles per second, and the number of cycles across the box.</summary>
    public float angle = 45, speed = 0.15f, scale = 1;

    /// <summary>The object whose box the rainbow spans. When null, it is the coloured object itself.</summary>
    public SceneObject? space;

    Vector2 _slope;
    float _start;

    public Color Sample(float t)
    {
        var at = (t - MathF.Floor(t)) * colors.Length;
        var i = (int)at;
        return Color.Mix(colors[i % colors.Length], colors[(i + 1) % colors.Length], at - i);
    }

    /// <summary>Calculates the position of the colours for the current frame.</summary>
    internal void Lay(SceneObject own)
    {
        var box = (space ?? own).Box!;
        var (way, area) = (Painter.Direction(angle), box.Rect);
        var span = MathF.Max(0.001f, Vector2.Dot(Vector2.Abs(way), box.Size));
        var phase = (float)(Time.UnscaledNow * speed % 1);
        _start = Of(Vector2.Zero);
        _slope = new Vector2(Of(new(Screen.CanvasWidth, 0)) - _start, Of(new(0, Screen.CanvasWidth)) - _start) / Screen.CanvasWidth;

        float Of(Vector2 pixel) => phase + scale * (0.5f + Vector2.Dot((box.FromScreen(pixel) ?? default) - area.Centre, way) / span);
    }

    /// <summary>The value to pass to <see cref="Sample"/> for a pixel of the screen.</summary>
    internal float At(Vector2 pixel) => _start + Vector2.Dot(_slope, pixel);
}

/// <summary>Colours the letters of the label on its object with a rainbow.</summary>
public sealed class RainbowText : Component
{
    public readonly Rainbow rainbow = new();

    protected override void Enable() => Object.Get<Label>()?.Tint = Tint;

    protected override void LateUpdate() => rainbow.Lay(Object);

    protected override void Disable() => Object.Get<Label>()?.Tint = null;

    Color Tint(Vector2 local) => rainbow.colors.Length == 0 ? Color.White : rainbow.Sample(rainbow.At(Object.Box!.ToScreen(local)));
}
