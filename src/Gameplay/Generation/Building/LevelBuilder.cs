using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Builds levels inside one shell. Rings are reused: a smaller level hides some, a larger one adds more.</summary>
public sealed class LevelBuilder
{
    /// <summary>Share of the screen that a fitted picture takes.</summary>
    const float ScreenFitMargin = 0.96f;

    readonly IRingLevelOwner? _owner;
    readonly SceneObject _ringsContainer;
    readonly List<Ring> _pool = [];

    /// <param name="ringsContainer">The rings' parent. Without it they go below the shell's <see cref="RingsAnchor"/> or the shell.</param>
    public LevelBuilder(SceneObject levelShell, SceneObject? ringsContainer = null)
    {
        LevelManager = levelShell.GetBelow<LevelManager>(inactive: true);
        _owner = levelShell.GetBelow<IRingLevelOwner>(inactive: true);
        _ringsContainer = ringsContainer ?? levelShell.GetBelow<RingsAnchor>(inactive: true)?.Object ?? levelShell;
    }

    public LevelManager? LevelManager { get; }

    /// <summary>Puts the rings of a level in place and hands them to the shell's owner.</summary>
    public void Build(LevelRingsModel model, Material? lineMaterial, Material? slowEffectMaterial, Material? pictureMaterial)
    {
        var models = model.rings;
        while (_pool.Count < models.Count) _pool.Add(RingFactory.CreateBare(_ringsContainer));

        var picture = model.picture.Live();
        if (picture != null && !Life.Alive(pictureMaterial))
        {
            Log.Warning($"LevelBuilder: level '{model.name}' has a picture but no picture material is assigned "
                + "(LevelGenerationBalanceConfig.pictureMaterial) - showing its plain ring colours.");
            picture = null;
        }
        var pictureRadius = picture is null ? 0 : OuterRadius(models);
        var fixedRadius = picture is null || model.pictureFollowsRings ? 0 : ScreenRadius();

        var rings = new Ring[models.Count];
        for (var i = 0; i < rings.Length; i++)
        {
            RingFactory.PictureSlice? slice = picture is null ? null
                : new(picture, pictureMaterial!, fixedRadius, Band(models[i], pictureRadius), model.pictureOutsideColor);
            RingFactory.Configure(_pool[i], models[i], lineMaterial, slowEffectMaterial, i, slice);
            rings[i] = _pool[i];
        }
        for (var i = rings.Length; i < _pool.Count; i++) _pool[i].Object.ActiveSelf = false;
        _owner.Live()?.SetRings(rings);
    }

    static float OuterRadius(List<RingModel> rings)
    {
        var outer = 0f;
        foreach (var ring in rings) outer = MathF.Max(outer, ring.scale * ring.radius + ring.lineWidth / 2);
        return outer;
    }

    static Vector2 Band(RingModel ring, float pictureRadius)
    {
        if (pictureRadius <= 0) return Vector2.Zero;
        var size = ring.scale * ring.radius;
        return new Vector2(size - ring.lineWidth / 2, size + ring.lineWidth / 2) / pictureRadius;
    }

    /// <summary>The radius of the largest circle around the rings' centre that the main camera sees whole, with a margin.</summary>
    float ScreenRadius()
    {
        if (Camera.Main is not { IsPerspective: false } camera) return 0;
        var centre = _ringsContainer.WorldPosition;
        var eye = camera.Object.WorldPosition;
        var height = camera.HalfHeightAt(centre.Z);
        var width = height * camera.Aspect;
        return MathF.Max(0, MathF.Min(width - MathF.Abs(centre.X - eye.X), height - MathF.Abs(centre.Y - eye.Y)) * ScreenFitMargin);
    }
}
