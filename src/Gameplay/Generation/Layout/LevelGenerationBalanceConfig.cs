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

    /// <summary>Growth of the player's damage from ring to ring that the crush limit reckons with.</summary>
    public float assumedDpsGrowthPerRing = 3;

    public UpgradeDescription damageUpgradeCurve = new();

    /// <summary>Under this key the player's workshop level of damage is kept.</summary>
    public string persistentDamageUpgradeKey = "CoreUpPK0";

    public UpgradeDescription incomeUpgradeCurve = new();

    /// <summary>Under this key the player's workshop level of income is kept.</summary>
    public string persistentIncomeUpgradeKey = "CoreUpIK0";

    // Hit points
    public float hpGrowthRatioPerRing = 1.35f;

    /// <summary>Flattens the first rings' hit points; the first ring itself keeps them.</summary>
    public float hpCurveOffsetFraction = 0.78f;

    /// <summary>Share of the time until a ring crushes the ball that breaking it may take.</summary>
    public float maxCrushTimeUsageFraction = 0.8f;

    /// <summary>Over level progress.</summary>
    public Curve levelHpMultiplier = Curve.Line(1, 3);

    // Hit points by the player's workshop income, against a reference player
    public bool scaleHpByWorkshopIncome = true;
    public int referenceIncomeLevel = 8;
    public float incomeHpCorrectionExponent = 0.75f;
    public float minIncomeHpMultiplier = 0.5f;
    public float maxIncomeHpMultiplier = 150;
    public float projectionHitsPerSecond = 2.5f;

    // Hit points by the attempts that levels take

    /// <summary>0 or less leaves attempts out of it.</summary>
    public float targetAttemptsPerLevel = 4.75f;

    public float attemptsHpScaleRate = 0.25f;
    public FloatRange attemptsHpScaleRange = (0.2f, 200);
    public float attemptsHpTrendRate = 0.04f;
    public FloatRange attemptsHpTrendRange = (-0.1f, 0.2f);
    public int attemptsCountCap = 9;

    /// <summary>From this many losses on the same level on, each one thins its rings.</summary>
    public int easeAfterLosses = 5;

    public float easeHpFactor = 0.8f;

    // Shape, in world units and degrees
    public float baseScale = 2;
    public float scaleStepPerRing = 0.5f;
    public float radius = 1;
    public int segments = 80;
    public bool halfCollider = true;
    public float lineWidth = 0.15f;

    /// <summary>Least distance in scale between neighbours.</summary>
    public float space = 0.5f;

    public float gapSizeMin = 30;
    public float gapSizeMax = 40;
    public float rotationZMin;
    public float rotationZMax = 360;

    /// <summary>Degrees per second, either way.</summary>
    public float rotateSpeedJitter = 15;

    // Colours

    /// <summary>Rings that share a band's hue.</summary>
    public int colorSectionLength = 8;

    public float colorSaturation = 0.75f;
    public float colorValue = 0.95f;

    /// <summary>Mixed into the seed of the colours, which have a generator of their own.</summary>
    public int visualSeedOffset = 9176;

    /// <summary>Seeds of the colours for the first campaign levels, where newcomers should see the game at its most typical.</summary>
    public int[] firstVisualSeeds = [];

    /// <summary>Turns between the two colours of a one-colour level.</summary>
    public float singleColorSolidHueShift = 0.5f;

    /// <summary>Hues that one-colour levels avoid: these already mean something there. A range may lead across 0.</summary>
    public List<FloatRange> singleColorForbiddenHues = [(0.93f, 0.06f), (0.2f, 0.46f)];

    public float solidRingLineWidthMultiplier = 1.8f;
    public float weightMonochrome = 1;
    public float weightAnalogous = 1.5f;
    public float weightComplementary = 1;
    public float weightTriad = 1;
    public IntRange paletteSizeRange = (2, 4);

    /// <summary>Degrees.</summary>
    public FloatRange analogousHueSpreadRange = (25, 60);

    public float monochromeSaturationContrast = 0.3f;
    public float weightFlat = 0.6f;
    public float weightSoftBlend = 1;
    public float weightHardSectors = 1;
    public float weightRepeatedMotif = 1;
    public IntRange sectorCountRange = (2, 4);
    public IntRange motifSymmetryRange = (1, 3);

    /// <summary>Where along the arc a soft blend reaches its last colour.</summary>
    public FloatRange softBlendSeamRange = (0.15f, 0.85f);

    public float chanceHueRotate = 0.35f;
    public float chancePhaseRotate = 0.55f;
    public float chanceDepthRamp = 0.4f;
    public float chancePaletteBands = 0.35f;
    public FloatRange hueRotateTurnsPerLevel = (0.5f, 1);
    public IntRange phaseStepRange = (1, 2);
    public Curve saturationOverRingProgress = Curve.Line(0.7f, 1);
    public Curve valueOverRingProgress = Curve.Line(1, 0.7f);

    /// <summary>Turns.</summary>
    public float paletteBandHueShift = 0.08f;

    // Motion
    public bool useRotateByDefault = true;
    public bool useRotateIfCurrentByDefault;
    public float clockwiseChance = 0.5f;

    /// <summary>Degrees per second over level progress.</summary>
    public Curve rotateSpeedOverProgress = Curve.Line(50, 90);

    /// <summary>Solid rings shrink in any case: they have no way out.</summary>
    public bool useDecreaseScaleByDefault = true;

    public bool useDecreaseIfCurrentByDefault;

    /// <summary>Scale lost per second.</summary>
    public Curve decreaseSpeedOverRingProgress = Curve.Line(0.1f, 0.2f);

    /// <summary>Multiplies the shrinking of a whole level.</summary>
    public Curve decreaseSpeedOverLevelProgress = Curve.Line(1, 0.4f);

    public bool useAutoScaleCorrectByDefault = true;
    public float autoDecreaseSpeed = 0.05f;
    public float minRadiusAutoDecrease = 2.5f;

    // Kinds of rings, chances over level progress
    public Curve allowSpikesChanceOverProgress = Curve.Line(0.4f, 0.7f);
    public Curve bombRingChanceOverProgress = Curve.Line(0.05f, 0.12f);
    public float bombDecreaseSpeed = 5;

    /// <summary>Seconds.</summary>
    public Curve boomTimeOverProgress = Curve.Line(15, 6);

    public float solidRingChance = 0.08f;
    public float solidRingHpMultiplier = 2;

    /// <summary>A solid last ring is as much harder as the other solid ones.</summary>
    public bool spikeLastRingHp;

    public float solidRingDecreaseSpeedMultiplier = 1;

    /// <summary>Every so many rings one is solid; 0 or less forces none.</summary>
    public int forcedSolidRingPeriod = 8;

    public bool forceLastRingSolid = true;

    // Materials of the rings
    public Material? lineMaterial;
    public Material? slowEffectMaterial;
    public Material? pictureMaterial;

    /// <summary>What all rings have in common.</summary>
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

    /// <summary>A copy whose fields can be set freely.</summary>
    public LevelGenerationBalanceConfig Copy()
    {
        var copy = (LevelGenerationBalanceConfig)MemberwiseClone();
        copy.singleColorForbiddenHues = [.. singleColorForbiddenHues];
        return copy;
    }
}
