using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// The tuning of all generated levels. Level progress is a level's place on the generation scale, ring progress a ring's place
/// in its level, both 0 to 1.
/// </summary>
public sealed class LevelGenerationBalanceConfig
{
    // How many rings
    public Curve ringsPerLevel = Curve.Line(24, 34);
    public int minRingsPerLevel = 24;
    public int maxRingsPerLevel = 34;

    // What the player can do
    public float secondsToBreakFirstRingAtCurrentPower = 4;
    public float fallbackPlayerPowerDps = 1.75f;

    /// <summary>
    /// The assumed growth of the player's damage from ring to ring, for the limit that keeps rings breakable before they crush the ball.
    /// </summary>
    public float assumedDpsGrowthPerRing = 3;

    public UpgradeDescription damageUpgradeCurve = new();

    /// <summary>The key of the player's workshop level of damage.</summary>
    public string persistentDamageUpgradeKey = "CoreUpPK0";

    public UpgradeDescription incomeUpgradeCurve = new();

    /// <summary>The key of the player's workshop level of income.</summary>
    public string persistentIncomeUpgradeKey = "CoreUpIK0";

    // Hit points
    public float hpGrowthRatioPerRing = 1.35f;

    /// <summary>Flattens the growth of hit points over the first rings. The first ring is not affected.</summary>
    public float hpCurveOffsetFraction = 0.78f;

    /// <summary>The most time that breaking a ring may take, as a share of the time until it crushes the ball.</summary>
    public float maxCrushTimeUsageFraction = 0.8f;

    /// <summary>Multiplies the hit points of a whole level, over level progress.</summary>
    public Curve levelHpMultiplier = Curve.Line(1, 3);

    // Hit points by the player's workshop income, against a reference player
    public bool scaleHpByWorkshopIncome = true;
    public int referenceIncomeLevel = 8;
    public float incomeHpCorrectionExponent = 0.75f;
    public float minIncomeHpMultiplier = 0.5f;
    public float maxIncomeHpMultiplier = 150;
    public float projectionHitsPerSecond = 2.5f;

    // Hit points by the attempts that levels take

    /// <summary>The number of attempts that a level should take; 0 or less turns this adjustment off.</summary>
    public float targetAttemptsPerLevel = 4.75f;

    public float attemptsHpScaleRate = 0.25f;
    public FloatRange attemptsHpScaleRange = (0.2f, 200);
    public float attemptsHpTrendRate = 0.04f;
    public FloatRange attemptsHpTrendRange = (-0.1f, 0.2f);
    public int attemptsCountCap = 9;

    /// <summary>The number of losses on the same level from which on each one lowers its hit points.</summary>
    public int easeAfterLosses = 5;

    public float easeHpFactor = 0.8f;

    // Shape, in world units and degrees
    public float baseScale = 2;
    public float scaleStepPerRing = 0.5f;
    public float radius = 1;
    public int segments = 80;
    public bool halfCollider = true;
    public float lineWidth = 0.15f;

    /// <summary>The least distance in scale between neighbouring rings.</summary>
    public float space = 0.5f;

    public float gapSizeMin = 30;
    public float gapSizeMax = 40;
    public float rotationZMin;
    public float rotationZMax = 360;

    /// <summary>The random difference in rotation speed, in degrees per second either way.</summary>
    public float rotateSpeedJitter = 15;

    // Colours

    /// <summary>The number of rings that share a band's hue.</summary>
    public int colorSectionLength = 8;

    public float colorSaturation = 0.75f;
    public float colorValue = 0.95f;

    /// <summary>Combined with the level's seed to get that of the colours, which have a random generator of their own.</summary>
    public int visualSeedOffset = 9176;

    /// <summary>Seeds of the colours for the first campaign levels, so that new players see the game at its most typical.</summary>
    public int[] firstVisualSeeds = [];

    /// <summary>The difference in hue between the two colours of a one-colour level, in turns.</summary>
    public float singleColorSolidHueShift = 0.5f;

    /// <summary>Hues that one-colour levels avoid, because they have a meaning there. A range may lead across 0.</summary>
    public List<FloatRange> singleColorForbiddenHues = [(0.93f, 0.06f), (0.2f, 0.46f)];

    public float solidRingLineWidthMultiplier = 1.8f;
    public float weightMonochrome = 1;
    public float weightAnalogous = 1.5f;
    public float weightComplementary = 1;
    public float weightTriad = 1;
    public IntRange paletteSizeRange = (2, 4);

    /// <summary>The spread of analogous hues in degrees.</summary>
    public FloatRange analogousHueSpreadRange = (25, 60);

    public float monochromeSaturationContrast = 0.3f;
    public float weightFlat = 0.6f;
    public float weightSoftBlend = 1;
    public float weightHardSectors = 1;
    public float weightRepeatedMotif = 1;
    public IntRange sectorCountRange = (2, 4);
    public IntRange motifSymmetryRange = (1, 3);

    /// <summary>The place along the arc, from 0 to 1, where a soft blend reaches its last colour.</summary>
    public FloatRange softBlendSeamRange = (0.15f, 0.85f);

    public float chanceHueRotate = 0.35f;
    public float chancePhaseRotate = 0.55f;
    public float chanceDepthRamp = 0.4f;
    public float chancePaletteBands = 0.35f;
    public FloatRange hueRotateTurnsPerLevel = (0.5f, 1);
    public IntRange phaseStepRange = (1, 2);
    public Curve saturationOverRingProgress = Curve.Line(0.7f, 1);
    public Curve valueOverRingProgress = Curve.Line(1, 0.7f);

    /// <summary>The difference in hue from one band of rings to the next, in turns.</summary>
    public float paletteBandHueShift = 0.08f;

    // Motion
    public bool useRotateByDefault = true;
    public bool useRotateIfCurrentByDefault;
    public float clockwiseChance = 0.5f;

    /// <summary>The rotation speed in degrees per second, over level progress.</summary>
    public Curve rotateSpeedOverProgress = Curve.Line(50, 90);

    /// <summary>Whether open rings shrink. Solid rings always do, since they have no way out.</summary>
    public bool useDecreaseScaleByDefault = true;

    public bool useDecreaseIfCurrentByDefault;

    /// <summary>Scale lost per second, over ring progress.</summary>
    public Curve decreaseSpeedOverRingProgress = Curve.Line(0.1f, 0.2f);

    /// <summary>Multiplies the shrinking of a whole level, over level progress.</summary>
    public Curve decreaseSpeedOverLevelProgress = Curve.Line(1, 0.4f);

    public bool useAutoScaleCorrectByDefault = true;
    public float autoDecreaseSpeed = 0.05f;
    public float minRadiusAutoDecrease = 2.5f;

    // Kinds of rings, chances over level progress
    public Curve allowSpikesChanceOverProgress = Curve.Line(0.4f, 0.7f);
    public Curve bombRingChanceOverProgress = Curve.Line(0.05f, 0.12f);
    public float bombDecreaseSpeed = 5;

    /// <summary>The countdown of bombs in seconds, over level progress.</summary>
    public Curve boomTimeOverProgress = Curve.Line(15, 6);

    public float solidRingChance = 0.08f;
    public float solidRingHpMultiplier = 2;

    /// <summary>Whether the higher hit points of solid rings also apply to the last ring.</summary>
    public bool spikeLastRingHp;

    public float solidRingDecreaseSpeedMultiplier = 1;

    /// <summary>The number of rings from one forced solid ring to the next; 0 or less forces none.</summary>
    public int forcedSolidRingPeriod = 8;

    public bool forceLastRingSolid = true;

    // Materials of the rings
    public Material? lineMaterial;
    public Material? slowEffectMaterial;
    public Material? pictureMaterial;

    /// <summary>Makes a ring with the settings that all rings share.</summary>
    internal RingModel NewRing() => new()
    {
        useRotate = useRotateByDefault,
        useRotateIfCurrent = useRotateIfCurrentByDefault,
        useDecreaseIfCurrent = useDecreaseIfCurrentByDefault,
        useAutoScaleCorrect = useAutoScaleCorrectByDefault,
        autoDecreaseSpeed = autoDecreaseSpeed,
        minRadiusAutoDecrease = minRadiusAutoDecrease,
        space = space,
        bombDecreaseSpeed = bombDecreaseSpeed,
        radius = radius,
        segments = segments,
        halfCollider = halfCollider,
    };

    /// <summary>Makes a copy whose fields can be changed.</summary>
    public LevelGenerationBalanceConfig Copy()
    {
        var copy = (LevelGenerationBalanceConfig)MemberwiseClone();
        copy.singleColorForbiddenHues = [.. singleColorForbiddenHues];
        return copy;
    }
}
