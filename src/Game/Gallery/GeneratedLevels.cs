using System.Numerics;
using static Spindrift.Gameplay.RingVisualsGenerator;

namespace Spindrift.Gallery;

/// <summary>
/// Generated levels side by side. Columns are hue schemes. Rows are patterns, two levels whose colours change from ring to ring, and one
/// with plain colours. The seed changes them all.
/// </summary>
static class GeneratedLevels
{
    const float Units = 30, Cell = 270 / Units;

    internal static SceneObject Build()
    {
        var scene = new SceneObject("Generated levels")
        {
            new SceneObject("Camera", at: new Vector3(0, 0, -10)) { new Camera { CanvasUnits = Units } },
            new SceneObject("Sea") { new Backdrop() },
        };
        var material = new RingMaterial();
        for (var column = 0; column < 4; column++)
        {
            var hue = (HueScheme)column;
            LevelGenerationBalanceConfig[] rows =
            [
                Tuning(hue, ArcPattern.Flat),
                Tuning(hue, ArcPattern.SoftBlend),
                Tuning(hue, ArcPattern.HardSectors),
                Tuning(hue, ArcPattern.RepeatedMotif),
                Tuning(hue, ArcPattern.SoftBlend, hueRotates: true),
                Tuning(hue, ArcPattern.HardSectors, deepens: true),
                Tuning(hue, ArcPattern.Flat),
            ];
            for (var row = 0; row < rows.Length; row++)
            {
                var at = new Vector3(column - 1.5f, rows.Length / 2 - row, 0) * Cell;
                scene.Add(Level(at, rows[row], material, isPlain: row == rows.Length - 1));
            }
        }
        return scene;
    }

    static SceneObject Level(Vector3 at, LevelGenerationBalanceConfig tuning, RingMaterial material, bool isPlain)
    {
        var level = new SceneObject("Level", at: at);
        var model = LevelRingsGenerator.GenerateModel(tuning, new(300, 1000, Dice.Range(0, int.MaxValue), singleColorRings: isPlain));
        new LevelBuilder(level).Build(model, material, null, null);
        for (var i = 0; i < level.Children.Count; i++) level.Children[i].GetBelow<RingLine>(inactive: true)!.Depth = i + 1;
        return level;
    }

    /// <summary>Settings for one style, with as many rings as fit into a cell.</summary>
    static LevelGenerationBalanceConfig Tuning(HueScheme hue, ArcPattern pattern, bool hueRotates = false, bool deepens = false) => new()
    {
        minRingsPerLevel = 8,
        maxRingsPerLevel = 8,
        baseScale = 1,
        scaleStepPerRing = 0.45f,
        forcedSolidRingPeriod = 5,
        forceLastRingSolid = false,
        weightMonochrome = hue == HueScheme.Monochrome ? 1 : 0,
        weightAnalogous = hue == HueScheme.Analogous ? 1 : 0,
        weightComplementary = hue == HueScheme.Complementary ? 1 : 0,
        weightTriad = hue == HueScheme.Triad ? 1 : 0,
        weightFlat = pattern == ArcPattern.Flat ? 1 : 0,
        weightSoftBlend = pattern == ArcPattern.SoftBlend ? 1 : 0,
        weightHardSectors = pattern == ArcPattern.HardSectors ? 1 : 0,
        weightRepeatedMotif = pattern == ArcPattern.RepeatedMotif ? 1 : 0,
        chanceHueRotate = hueRotates ? 1 : 0,
        chancePhaseRotate = deepens ? 1 : 0,
        chanceDepthRamp = deepens ? 1 : 0,
        chancePaletteBands = 0,
    };
}
