using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Tells a material where on its texture the mask lies. Whoever shares the material sees it as well.</summary>
public sealed class TileAtlasHelper : Component
{
    const string MaskRect = "_MaskRect";

    public LineRenderer? mainRenderer;
    public Sprite? mask;

    protected override void Start()
    {
        if (mainRenderer.Live()?.Material.Live() is not { } material || !Life.Alive(mask)) return;
        var uv = mask.Uv;
        material.Properties.Set(MaskRect, new Vector4(uv.X, 1 - uv.Top, uv.Width, uv.Height));
    }
}
