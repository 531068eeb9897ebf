using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Makes ring objects and sets them up from a model. A used ring can be set up again for another model.</summary>
public static class RingFactory
{
    /// <summary>The part of the level's picture that a ring shows.</summary>
    /// <param name="fixedRadius">The radius of a picture that stands still, or 0 when it shrinks with the rings.</param>
    /// <param name="band">The inner and the outer edge of the ring's line as shares of the picture's radius.</param>
    /// <param name="outsideColor">The colour of line parts beyond the picture.</param>
    public readonly record struct PictureSlice(Texture texture, Material material, float fixedRadius, Vector2 band, Color outsideColor);

    /// <summary>The line colour of rings that show a picture: plain white, so that it isn't tinted.</summary>
    public static readonly Gradient PictureLineColor = new();

    /// <summary>Makes a ring below the parent. It shows nothing until it is configured.</summary>
    public static Ring CreateBare(SceneObject parent)
    {
        var line = new RingLine();
        var ring = new Ring();
        // The collider comes first, where the generator finds it when it wakes.
        parent.Add(new SceneObject("Ring", tag: "Ring")
        {
            new EdgeCollider(),
            new SceneObject("Mesh") { line },
            new RingGenerator { m_lineRenderer = line },
            new RingCollision(),
            ring,
            new RingSlowEffect(),
        });
        return ring;
    }

    /// <param name="index">The ring's index, used only in the object's name.</param>
    public static void Configure(
        Ring ring, RingModel model, Material? lineMaterial, Material? slowEffectMaterial, int index, PictureSlice? picture = null)
    {
        var o = ring.Object;
        o.Name = $"Ring ({index})";
        o.ActiveSelf = true;
        o.Scale = new Vector3(model.scale, model.scale, 1);
        o.Angles = model.rotation;

        var generator = o.Get<RingGenerator>()!;
        generator.radius = model.radius;
        generator.gapSize = model.gapSize;
        generator.segments = model.segments;
        generator.halfCollider = model.halfCollider;
        generator.lineWidth = model.lineWidth;
        generator.lineColor = picture is null ? model.lineColor : PictureLineColor;
        generator.lineMaterial = picture?.material ?? lineMaterial;
        if (generator.LineRenderer is { } line)
        {
            line.Material = null;       // the ring may still have another level's material
            if (line is RingLine look) look.Marks = MarksOf(model);
            Show(picture, line, o.WorldPosition);
        }
        generator.GenerateCircle();

        ring.ApplyModel(model);
        o.Get<RingSlowEffect>()!.effectMaterial = slowEffectMaterial;
    }

    static RingMarks MarksOf(RingModel model) =>
        (model.gapSize <= 0 ? RingMarks.Solid : 0) | (model.isBomb ? RingMarks.Bomb : 0)
        | (model.isGate ? RingMarks.Gate : 0) | (model.isClock ? RingMarks.Clock : 0);

    static void Show(PictureSlice? picture, LineRenderer line, Vector3 centre)
    {
        line.Block?.Clear();
        if (picture is not { } slice) return;
        var block = line.Block ??= new PropertyBlock();
        block.Set(PictureMaterial.MainTex, slice.texture);
        block.Set(PictureMaterial.Center, new Vector4(centre, 0));
        block.Set(PictureMaterial.Band, new Vector4(slice.band, 0, 0));
        block.Set(PictureMaterial.PictureRadius, MathF.Max(0, slice.fixedRadius));
        block.Set(PictureMaterial.OutsideColor, slice.outsideColor);
        block.Set(PictureMaterial.Flash, 0);
    }
}
