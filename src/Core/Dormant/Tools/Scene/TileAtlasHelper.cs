using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>Tells a material which part of its texture is the mask. This affects all objects that share the material.</summary>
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
