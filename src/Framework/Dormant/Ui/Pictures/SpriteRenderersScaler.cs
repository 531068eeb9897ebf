using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Scales each sprite to a size in world units, multiplied by its existing scale.</summary>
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
