namespace Spindrift.Engine;

/// <summary>How a text looks: its font, size and colour, and the outline and drop that make it readable on a busy background.</summary>
public sealed record TextStyle(string Font, float Size)
{
    public Color Color { get; init; } = Color.White;

    /// <summary>Width of the outline in canvas units; 0 for none.</summary>
    public float Outline { get; init; }

    /// <summary>How far the outline is also drawn below the text.</summary>
    public float Drop { get; init; }

    public Color OutlineColor { get; init; } = Color.Black;

    /// <summary>Extra space between letters, in canvas units.</summary>
    public float Tracking { get; init; }

    /// <summary>Distance between lines, as a share of the size.</summary>
    public float LineHeight { get; init; } = 1.22f;

    public bool IsUpperCase { get; init; }
}
