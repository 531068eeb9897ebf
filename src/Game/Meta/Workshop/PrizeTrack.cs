using System.Numerics;

namespace Spindrift.Meta;

/// <summary>The workshop's progress bar with its prizes and the current level. Longer than the screen, it scrolls by pages.</summary>
public sealed class PrizeTrack(IReadOnlyList<WorkshopPrize> prizes) : Component
{
    public const float Height = 40;

    /// <summary>Distances in canvas units: of a level, before level 0, of a page, and the visible part behind the tip.</summary>
    const float StepSpacing = 50, StartOffset = 60, Page = 500, Behind = 300;

    /// <summary>The track starts a little inside the column, and extends beyond the widest window at both ends.</summary>
    const float Margin = 90, Beyond = 3000;

    const float ScrollSeconds = 1;

    readonly SceneObject m_lineRect = new("Line", Box.FromLeft(0, Height));
    readonly StripFace m_progressBarFiller = new() { Paint = new(Palette.SaffronHi, Palette.Saffron, 0.3f, Palette.SaffronLo) };
    readonly GlowFace m_LevelRect = new() { Color = Palette.SaffronLo.Fade(0.6f), Blur = 60 };
    readonly Label m_levelCounter = Fonts.Number(46, Palette.Ink).Says();
    float _page;

    public ProgressPrize[] Prizes { get; } = [.. prizes.Select(static prize => new ProgressPrize(prize))];

    /// <summary>The level up to which the bar is filled.</summary>
    public float Level
    {
        get;
        set
        {
            field = value;
            m_progressBarFiller.Object.Box!.SizeDelta = new Vector2(Beyond + Tip, Height - 8);
            m_LevelRect.Object.Box!.Place = new Vector2(Tip, 0);
        }
    }

    float Tip => StartOffset + Level * StepSpacing;

    float PageOfTip => MathF.Floor(MathF.Max(0, Tip - Behind) / Page) * Page;

    Vector2 LinePlace => new(Margin - _page, 0);

    /// <summary>Sets the number at the tip. It is ahead of the bar while that is moving.</summary>
    public void Count(int level, bool swells)
    {
        m_levelCounter.Text = PrizeLook.Number(level);
        if (swells) Swell.Play(m_LevelRect.Object, 1.6f);
    }

    public void JumpTo(float level)
    {
        Level = level;
        _page = PageOfTip;
        m_lineRect.CancelTweens();
        m_lineRect.Box!.Place = LinePlace;
    }

    /// <summary>Scrolls to the page of the tip. Returns null when it is already visible.</summary>
    public Tween? Scroll()
    {
        if (PageOfTip <= _page) return null;
        _page = PageOfTip;
        return m_lineRect.Box.SlideTo(LinePlace, ScrollSeconds).Ease(Ease.SineInOut);
    }

    protected override void Wake()
    {
        m_lineRect.Box!.SizeDelta = new Vector2(StartOffset + (Prizes.LastOrDefault()?.GetRequiredLevel() ?? 0) * StepSpacing, Height);
        var filler = Box.FromLeft(0, Height);
        filler.Place = new Vector2(-Beyond, 0);
        m_lineRect.Add(m_progressBarFiller.In(filler));
        foreach (var prize in Prizes)
            m_lineRect.Add(prize.In(Box.On(0, 0.5f, 0, 0, x: StartOffset + prize.GetRequiredLevel() * StepSpacing)));
        m_lineRect.Add(m_LevelRect.In(Box.On(0, 0.5f, 88, 88), new PlateFace().In(Box.Fill(), m_levelCounter.In(Box.Fill()))));
        Object.Add([
            new StripFace(Palette.Foam.Fade(0.16f)).In(Box.Fill(-Beyond, -3, -Beyond, -3)),
            new StripFace().In(Box.Fill(-Beyond, 0, -Beyond)),
            m_lineRect,
        ]);
    }
}
