/*
 * Makes the smaller pieces that Controls, Results and Experience put together. A helper creates
 * faces and labels, stores the same instances in the fields of a component and nests them in
 * boxes, so that the component later changes just what is on the screen. Speed and Result return
 * the component, because the caller wires it to a controller and reaches the scene object through
 * it. Slots works in two steps for the same reason: first the views, then the row that holds them.
 */
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>The parts of the HUD.</summary>
public static partial class HudScene
{
    const int SlotsOfAKind = 3, MostResults = 6;
    const float SlotSize = 94, ChipHeight = 50;

    /// <summary>
    /// White throughout, only fading out. Both particle systems below use this one instance, so a
    /// change here alters both.
    /// </summary>
    static readonly Gradient s_dying = new(Color.White, Color.White.Fade(0));

    /// <summary>An upgrade button with the flash of a purchase and the text of a milestone over it.</summary>
    static SceneObject Upgrade(BarLevelBoostsButton upgrade)
    {
        // The flash starts invisible and lies over the button, so it must let touches through or
        // the button could not be pressed.
        var light = new CanvasGroup { Alpha = 0, BlocksTouches = false };
        var milestone = Fonts.Number(84, Palette.SaffronHi).Lifted().Says();
        (upgrade.m_canvasOverdraw, upgrade.m_milestoneText) = (light, milestone);
        // The milestone is laid out for a button 494 wide: 354 + 140 ends at its right edge.
        return upgrade.In(Box.Fill(),
            upgrade.m_button.In(Box.Fill()),
            new GlowFace { Radius = 40, Blur = 20 }.In(Box.Fill()).With(light),
            milestone.At(354, 62, 140, 100));
    }

    static GameSkinView[] Slots(SlotKind kind)
    {
        var views = new GameSkinView[SlotsOfAKind];
        for (var i = 0; i < views.Length; i++)
        {
            views[i] = new GameSkinView
            {
                m_frame = new SlotFace { Kind = kind }, m_iconSkin = new Image { KeepsAspect = true, TakesTouches = false },
                m_levelText = Fonts.Number(32).Says(),
            };
        }
        return views;
    }

    /// <summary>The slots of one kind, at x in the line above the upgrades. Beside the column the kinds stand below each other.</summary>
    static SceneObject Slots(GameSkinView[] views, float x, Pack pack, int line)
    {
        const float Top = 1352, TopAside = 1484, Step = 126;
        var arrangement = new Row { Spacing = 16, Pack = pack };
        var row = arrangement.At(x, Top, 314, SlotSize).With(new Aside(-Aside.Margin - x, TopAside + line * Step - Top)
        {
            Changed = isAside => arrangement.Pack = isAside ? Pack.Start : pack,
        });
        foreach (var view in views)
        {
            row.Add(view.In(Box.Of(SlotSize, SlotSize),
                view.m_frame.In(Box.Fill()), view.m_iconSkin.In(Box.Of(66, 66)), LevelPlate(view.m_levelText)));
        }
        return row;
    }

    static SceneObject Chips(float x, Counter[] chips)
    {
        var row = new SceneObject("Chips", Box.From(x, 1474, ChipHeight)) { new Row { Spacing = 12 } };
        foreach (var chip in chips) row.Add(chip.At(0, 0));
        return row;
    }

    static GameStatsAbilityResult Result()
    {
        var result = new GameStatsAbilityResult
        {
            m_icon = new Image { KeepsAspect = true, TakesTouches = false }, m_levelText = Fonts.Number(32).Says(),
            m_descriptionText = Fonts.Label(32, Palette.Foam).Says("", TextAlign.Left).Shrinks(24),
            m_valueText = Fonts.Number(56, Palette.White).Says("", TextAlign.Left).Shrinks(32),
        };
        // The slot ends at 18 + 94 = 112 and the texts begin at 132. Of the height of 126 the
        // insets leave 42 to the description and 62 to the value, so larger type needs a taller
        // row.
        result.In(new Box { AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1), Pivot = new(0, 1), SizeDelta = new(400, 126) },
            new WellFace().In(Box.Fill()),
            new SlotFace { IsFull = true }.At(18, 11, 94, 94, result.m_icon.In(Box.Of(66, 66)), LevelPlate(result.m_levelText)),
            result.m_descriptionText.In(Box.Fill(132, 12, 14, 72)), result.m_valueText.In(Box.Fill(132, 52, 14, 12)));
        return result;
    }

    /// <summary>The level of a card, over the lower edge of its slot.</summary>
    static SceneObject LevelPlate(Label level) =>
        new WellFace { Radius = 14, Darkness = 0.9f, Line = Color.Clear }.In(
            Box.On(0.5f, 0, 78, 38), level.Shrinks(26).In(Box.Fill(2, 0, 2, 0)));

    static PushButton Offer() => new() { Tones = Tones.Ad, Icon = Icons.Ad, TextSize = 44, NoteSize = 32, Breathes = true };

    /// <summary>The details of an upgrade, hidden until they are opened.</summary>
    static SceneObject Details()
    {
        // Ignores touches from the start, so that the closed panel does not block what lies under
        // it. The component gets the same group to work with.
        var group = new CanvasGroup { Interactable = false, BlocksTouches = false };
        Label title = Fonts.Label(36).Says(), text = Fonts.Body(32, Palette.Foam).Tells();
        return new PanelFace().In(Box.Of(420, 330), title.At(20, 16, 380, 56), text.At(40, 84, 340, 230))
            .With(group).With(new ButtonUpgradeDetails { m_canvasGroup = group, m_title = title, m_description = text });
    }

    static GameSpeedControl Speed()
    {
        Button minus = Step(Icons.ArrowL), plus = Step(Icons.ArrowR);
        var speed = Fonts.Number(44).Lifted().Says();
        var control = new GameSpeedControl { m_buttonMinus = minus, m_buttonPlus = plus, m_gameSpeedText = speed };
        // The parts fill the width exactly, 84 + 112 + 84 = 280, so a wider number needs a wider
        // control.
        control.At(760, 1250, 280, 84, minus.At(0, 0, 84, 84), speed.At(84, 0, 112, 84), plus.At(196, 0, 84, 84));
        return control;

        static PushButton Step(string icon) => new() { Tones = Tones.Neutral, Icon = icon };
    }

    /// <summary>Streaks that fly out of the middle of a button. Lengths are in canvas units.</summary>
    public static ParticleSystem PurchaseSparks() => new()
    {
        Duration = 0.1f, Burst = 26, StartLifetime = (0.25f, 0.6f), StartSpeed = (500, 1300), StartSize = (18, 40), Stretch = 4,
        Drag = 0.96f, Gravity = 900, Picture = "spark", IsLight = true, StartColor = Palette.SaffronHi, ColorOverLifetime = s_dying,
        Shape = { Radius = 60 },
    };

    /// <summary>Sparks that leave the level's plate until a card is chosen.</summary>
    static ParticleSystem LevelUpSparks() => new()
    {
        Loops = true, IsUnscaled = true, Burst = 24, Rate = 30, StartLifetime = (0.5f, 1.1f), StartSpeed = (100, 460), StartSize = (16, 44),
        StartAngle = (0, 90), Gravity = 500, Picture = Icons.Xp, ColorOverLifetime = s_dying, Shape = { Radius = 60 },
    };
}
