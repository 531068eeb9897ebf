/*
 * Builds the large groups of the HUD as trees of scene objects: the currencies, the experience
 * bar, the upgrade controls and the results after a run. Each method first creates the faces,
 * labels and buttons as locals, then uses the same instances twice, as children of the tree and as
 * fields of the components that drive them. A part that is replaced in only one of the two places
 * would be on the screen without being updated. The methods return their objects without attaching
 * them to a parent, which is left to the caller.
 */
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// The HUD of a run. Positions are on the reference canvas; the upper and the lower half are attached to different edges of the window.
/// </summary>
public static partial class HudScene
{
    /// <summary>From the places at the left edge of the column to those beside it.</summary>
    const float ToLeft = -Aside.Margin - 40;

    /// <summary>The currencies at the top left.</summary>
    public static SceneObject[] Counters()
    {
        var cash = new Counter(Icons.Cash) { Height = 84, TextSize = 66, IconGrowth = 0, WidestText = 120 };
        var gems = new Counter(Icons.Gem);
        // Each Counter is both the visible object and the face its CurrencyCounter writes to, so
        // the two must share one instance.
        return
        [
            cash.At(40, 124).With(new CurrencyCounter { m_currency = Currency.Cash, m_counter = cash }).With(new CashFlights())
                .With(new Aside(ToLeft)),
            gems.At(40, 222).With(new CurrencyCounter { m_currency = Currency.Gems, m_counter = gems }).With(new Aside(ToLeft)),
            Keys(Box.From(40, 304, 68), new CurrencyCounter { m_currency = Currency.Keys, m_counter = new Counter(Icons.Key) })
                .With(new Aside(ToLeft)),
        ];
    }

    /// <summary>A counter that shows a few keys one by one, and many as a number.</summary>
    public static SceneObject Keys(Box box, CurrencyCounter counter)
    {
        // From 1 to m_mostPieces keys, 11 unless changed, appear as icons; 0 or 12 appear as a
        // number.
        var pieces = counter.m_pieces = new IconRow(Icons.Key) { Angle = -45 };
        // CurrencyCounter switches the parent of the icon row on and off, in turn with the plain
        // counter. The icons therefore need the pill as a parent of their own: placed straight in
        // this object, they would switch off the whole display, number included.
        return new SceneObject("Keys", box)
        {
            new Row(),
            counter.m_counter.At(0, 0),
            WellFace.Pill().In(Box.From(0, 0, 68), pieces.In(Box.From(0, 6, 55))).With(new Row { Padding = new Insets(14, 0, 30, 0) }),
            counter,
        };
    }

    /// <summary>The experience bar. It has a canvas of its own, so that it stays bright over open windows.</summary>
    /// <param name="header">The content below the bar, which moves up while the bar is hidden.</param>
    /// <param name="experience">Experience for each level of a run.</param>
    public static SceneObject Experience(SceneObject header, int[] experience)
    {
        var bar = new BarFace { Tones = Tones.Second };
        var glow = new GlowFace { Enabled = false };
        var level = Fonts.Action(39, Palette.Ink).Says();
        level.SmallestSize = 24;
        var group = new CanvasGroup();
        var sparks = LevelUpSparks();
        // The glow comes before the bar in the same rectangle, so it lies behind it. The sparks
        // start at the middle of the plate, 28 + 176 / 2 = 116 and 20 + 72 / 2 = 56, and have to
        // move along with it. The level must stay a child of the plate, because the controller
        // pops in the parent of that label on a new level.
        return new SceneObject("Experience", Box.Fill())
        {
            group,
            glow.At(196, 34, 848, 44),
            bar.At(196, 34, 848, 44),
            sparks.At(116, 56, 0, 0),
            new PlateFace().At(28, 20, 176, 72, new Icon(Icons.Xp).At(10, 8, 56, 56), level.At(72, 0, 92, 72)),
            new ExperianceController
            {
                m_progressBar = bar, m_glow = glow, m_levelText = level, m_selfCG = group, m_particles = sparks, m_header = header,
                m_expList = experience,
            },
        };
    }

    /// <summary>The results of a run, for the screen after it.</summary>
    public static SceneObject Results()
    {
        Label stage = Fonts.Label(44).Lifted().Says().Shrinks(), coins = Fonts.Number(96, Palette.White).Lifted().Says(),
            progress = Fonts.Label(56, Palette.White).Says("", TextAlign.Left).Shrinks(32),
            best = Fonts.Label(56, Palette.Mist).Says("", TextAlign.Right).Shrinks(32);
        GameStatsAbilityResult[] rows = [.. Enumerable.Range(0, MostResults).Select(static _ => Result())];
        // The line is 88 narrower than the panel, 802 - 88 = 714, which the two labels share
        // without overlapping: 380 + 334.
        var line = new Box { AnchorMin = new(0, 1), AnchorMax = new(1, 1), SizeDelta = new(-88, 108), Place = new(0, -347) };
        var panel = new PanelFace().In(Box.Of(802, 843),
            new DialFace().In(Box.On(0.5f, 1, 520, 520, y: -10), stage.At(130, 104, 260, 56)),
            new WellFace { Radius = 30 }.In(line, progress.In(Box.FromLeft(380)), best.In(Box.FromRight(334))),
            new Row { Spacing = 70 }.In(Box.On(0.5f, 0, 760, 140, y: 316), coins.In(Box.Fit())));
        (progress.Margins, best.Margins) = (new Insets(28, 0, 14, 0), new Insets(14, 0, 28, 0));
        // The rows are built up front, MostResults of them, and the same array goes to GameStats,
        // so a run with fewer abilities needs no new objects.
        foreach (var row in rows) panel.Add(row.Object);
        panel.Add(new GameStats
        {
            m_windowRect = panel, m_stageNumberText = stage, m_progressText = progress, m_highestProgressNumber = best,
            m_earnedCoins = coins, m_abilitiesStats = rows,
        });
        return panel;
    }

    /// <summary>The upgrade buttons with everything above them.</summary>
    /// <param name="milestoneFactors">The factor by which each ten levels of an upgrade multiply its value.</param>
    public static SceneObject Controls(float[] milestoneFactors)
    {
        // Both upgrade buttons hold the same array of factors, so changing an element of it
        // affects damage and income alike.
        var power = new BarLevelBoostsButton
        {
            m_button = new UpgradeButton(), m_title = "upgrade_damage", m_buttonUpgradeTypeForm = ButtonUpgradeTypeForm.DAMAGE,
            m_upgradeDescription = RunUpgrades.Damage, m_upgradeGlobalDescription = RunUpgrades.WorkshopDamage,
            m_useMilestones = true, m_milestonesFactors = milestoneFactors,
        };
        var income = new BarLevelBoostsButton
        {
            m_button = new UpgradeButton { Tones = Tones.Income, Icon = Icons.Income }, m_title = "upgrade_income",
            m_buttonUpgradeTypeForm = ButtonUpgradeTypeForm.INCOME_CASH,
            m_upgradeDescription = RunUpgrades.Income, m_upgradeGlobalDescription = RunUpgrades.WorkshopIncome,
            m_useMilestones = true, m_milestonesFactors = milestoneFactors,
        };
        Counter[] powerChips = [Counter.Chip(Icons.CritChance), Counter.Chip(Icons.CritFactor), Counter.Chip(Icons.Speed)],
            incomeChips = [Counter.Chip(Icons.StartCash), Counter.Chip(Icons.CashRing), Counter.Chip(Icons.CoinRing)];
        // These arrays go to the rows that show the views and to the controller that fills them.
        GameSkinView[] balls = Slots(SlotKind.Ball), trails = Slots(SlotKind.Trail), boosts = Slots(SlotKind.Boost);
        var slots = new CanvasGroup();
        var dps = Fonts.Number(52).Lifted().Says("", TextAlign.Left);
        // The object of the label, with the damage component on it. It is placed under Damage,
        // which moves it beside the column, and is also given to the skin controller.
        var dpsPlace = dps.At(40, 1266, 700, 68).With(new DPSCalculateSystem { m_counter = dps });
        PushButton damageOffer = Offer(), incomeOffer = Offer();
        var offers = new RewardedOfferAddLevels { m_damageOffer = damageOffer, m_incomeOffer = incomeOffer };
        var speed = Speed();
        var cards = new GameSkinViewController
        {
            m_gameBallSkins = balls, m_gameTrailSkins = trails, m_gameBoosts = boosts, m_selfCG = slots, m_dpsCounter = dpsPlace,
            m_gameSpeed = speed,
        };
        // One particle system serves both upgrade buttons, so it is a child of the whole group and
        // not of a button.
        var sparks = PurchaseSparks();
        // The rows of slots are 314 wide, so starting at 44, 383 and 722 leaves gaps of 25; their
        // last argument is the line they take beside the column. Each offer has the x and width of
        // the upgrade it belongs to: the left pair ends at 34 + 494 = 528, 24 before the right one
        // at 552. Move an offer and its upgrade together.
        return new SceneObject("Controls", Box.Fill())
        {
            new SceneObject("Damage", Box.Fill()) { new Aside(ToLeft, 130), dpsPlace },
            new SceneObject("Slots", Box.Fill())
            {
                slots, Slots(balls, 44, Pack.Start, 0), Slots(trails, 383, Pack.Middle, 1), Slots(boosts, 722, Pack.End, 2),
            },
            Chips(36, powerChips), Chips(560, incomeChips),
            Upgrade(power).In(34, 1540, 494, 314), Upgrade(income).In(552, 1540, 494, 314),
            damageOffer.At(34, 1110, 494, 132), incomeOffer.At(552, 1110, 494, 132),
            speed.Object,
            Details(),
            sparks.In(Box.Of(0, 0)),
            offers, cards, new ComesWithRings(),
            new ControlButtonController
            {
                m_buttonUpgradePower = power, m_buttonUpgradeIncome = income, m_upgradeParticle = sparks, m_abilityPower = powerChips,
                m_abilityIncome = incomeChips, m_rewardedOfferAddLevels = offers, m_gameSkinViewController = cards,
            },
        };
    }
}
