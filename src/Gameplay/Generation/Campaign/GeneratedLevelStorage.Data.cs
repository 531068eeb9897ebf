/*
 * Converts generated rings between the game's RingModel and the plain field-only classes that are
 * written as JSON. On saving, Save passes the result of ToRingDataList to the JSON writer inside a
 * SaveData and scrambles the text. On loading, TryLoad reverses that, calls ToRingModels and then
 * tests each ring with IsPlayable, so the conversions here do no range checks of their own. An
 * exception thrown here is caught by those callers: a failed save is only logged, and a failed
 * load also sets the file aside.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The format of the files. Keys are the names of the fields, in their order.</summary>
public sealed partial class GeneratedLevelStorage
{
    /// <summary>A stored level.</summary>
    /// <param name="GenerationDps">The player's damage per second that the level was sized for.</param>
    public sealed record SavedLevel(List<RingModel> Rings, float GenerationDps, int GeneratorVersion);

    internal sealed class SaveData
    {
        /// <summary>
        /// Null or empty makes TryLoad set the file aside and return null, just like a file that
        /// fails to parse.
        /// </summary>
        public List<RingData>? rings;
        public float generationDps;
        /// <summary>
        /// Handed back in SavedLevel exactly as stored; this class does not compare it with
        /// anything.
        /// </summary>
        public int generatorVersion;
    }

    /// <summary>
    /// A new field must be added in three places: here, in ToRingDataList and in ToRingModels. If
    /// one copy is forgotten, the value silently falls back to its default after a reload.
    /// </summary>
    internal sealed class RingData
    {
        public double hp;
        public bool useRotate;
        public bool useRotateIfCurrent;
        public float rotateSpeed;
        public bool useDecreaseScale;
        public bool useDecreaseIfCurrent;
        public float decreaseSpeed;
        public bool useAutoScaleCorrect;
        public float autoDecreaseSpeed;
        public float minRadiusAutoDecrease;
        public float space;
        public bool allowPlaceSpikes;
        public bool isBomb;
        public float bombDecreaseSpeed;
        public float boomTime;
        public float gapSize;
        public float scale;
        public Vector3 rotation;
        public float radius;
        public int segments;
        public bool halfCollider;
        public float lineWidth;
        /// <summary>
        /// Nullable because a file may lack the array; ToColorKeys then supplies a single white
        /// key.
        /// </summary>
        public ColorKeyData[]? colorKeys;
        public AlphaKeyData[]? alphaKeys;
        /// <summary>
        /// The number behind GradientMode, so renumbering that enum would change the look of levels
        /// already stored.
        /// </summary>
        public int gradientMode;
    }

    internal struct ColorKeyData
    {
        public Color color;
        public float time;
    }

    internal struct AlphaKeyData
    {
        public float alpha, time;
    }

    static List<RingData> ToRingDataList(List<RingModel> rings) => rings.ConvertAll(static ring => new RingData
    {
        hp = ring.hp,
        useRotate = ring.useRotate,
        useRotateIfCurrent = ring.useRotateIfCurrent,
        rotateSpeed = ring.rotateSpeed,
        useDecreaseScale = ring.useDecreaseScale,
        useDecreaseIfCurrent = ring.useDecreaseIfCurrent,
        decreaseSpeed = ring.decreaseSpeed,
        useAutoScaleCorrect = ring.useAutoScaleCorrect,
        autoDecreaseSpeed = ring.autoDecreaseSpeed,
        minRadiusAutoDecrease = ring.minRadiusAutoDecrease,
        space = ring.space,
        allowPlaceSpikes = ring.allowPlaceSpikes,
        isBomb = ring.isBomb,
        bombDecreaseSpeed = ring.bombDecreaseSpeed,
        boomTime = ring.boomTime,
        gapSize = ring.gapSize,
        scale = ring.scale,
        rotation = ring.rotation,
        radius = ring.radius,
        segments = ring.segments,
        halfCollider = ring.halfCollider,
        lineWidth = ring.lineWidth,
        colorKeys = ToColorKeyDataList(ring.lineColor.ColorKeys),
        alphaKeys = ToAlphaKeyDataList(ring.lineColor.AlphaKeys),
        gradientMode = (int)ring.lineColor.Mode,
    });

    /// <summary>
    /// Builds new models, each with a gradient of its own. A null entry in the list throws, which
    /// TryLoad treats as an unreadable file.
    /// </summary>
    static List<RingModel> ToRingModels(List<RingData> rings) => rings.ConvertAll(static ring =>
    {
        // The cast accepts any number without an exception, even one that GradientMode does not
        // define.
        var lineColor = new Gradient { Mode = (GradientMode)ring.gradientMode };
        lineColor.SetKeys(ToColorKeys(ring.colorKeys), ToAlphaKeys(ring.alphaKeys));
        return new RingModel
        {
            hp = ring.hp,
            useRotate = ring.useRotate,
            useRotateIfCurrent = ring.useRotateIfCurrent,
            rotateSpeed = ring.rotateSpeed,
            useDecreaseScale = ring.useDecreaseScale,
            useDecreaseIfCurrent = ring.useDecreaseIfCurrent,
            decreaseSpeed = ring.decreaseSpeed,
            useAutoScaleCorrect = ring.useAutoScaleCorrect,
            autoDecreaseSpeed = ring.autoDecreaseSpeed,
            minRadiusAutoDecrease = ring.minRadiusAutoDecrease,
            space = ring.space,
            allowPlaceSpikes = ring.allowPlaceSpikes,
            isBomb = ring.isBomb,
            bombDecreaseSpeed = ring.bombDecreaseSpeed,
            boomTime = ring.boomTime,
            gapSize = ring.gapSize,
            scale = ring.scale,
            rotation = ring.rotation,
            radius = ring.radius,
            segments = ring.segments,
            halfCollider = ring.halfCollider,
            lineWidth = ring.lineWidth,
            lineColor = lineColor,
        };
    });

    static ColorKeyData[] ToColorKeyDataList(ColorKey[] keys) =>
        Array.ConvertAll(keys, static key => new ColorKeyData { color = key.Color, time = key.Time });

    static AlphaKeyData[] ToAlphaKeyDataList(AlphaKey[] keys) =>
        Array.ConvertAll(keys, static key => new AlphaKeyData { alpha = key.Alpha, time = key.Time });

    // A gradient without keys is plain white.
    static ColorKey[] ToColorKeys(ColorKeyData[]? keys) =>
        keys is not { Length: > 0 } ? [new(Color.White, 0)] : Array.ConvertAll(keys, static key => new ColorKey(key.color, key.time));

    /// <summary>
    /// Null or empty gives one key with alpha 1 at time 0, so the line is fully opaque.
    /// </summary>
    static AlphaKey[] ToAlphaKeys(AlphaKeyData[]? keys) =>
        keys is not { Length: > 0 } ? [new(1, 0)] : Array.ConvertAll(keys, static key => new AlphaKey(key.alpha, key.time));
}
