using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Brings sprites to a size each, in units of the world, times the scale that they have.</summary>
public sealed class SpriteRenderersScaler : Component
{
    public List<SpriteRenderer?> renderers = [];
    public List<Vector2> sizes = [];

    protected override void Start()
    {
        for (var i = 0; i < renderers.Count; i++)
        {
            if (renderers[i].Live() is { Sprite: { } sprite } renderer)
                renderer.Object.Scale *= new Vector3(sizes[i] * sprite.PixelsPerUnit / sprite.Size, 1);
        }
    }
}
