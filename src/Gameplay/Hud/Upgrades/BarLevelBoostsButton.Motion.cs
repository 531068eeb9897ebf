using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>The button's animations: its counter counts up, it sinks when pressed, and it shows milestones.</summary>
public sealed partial class BarLevelBoostsButton
{
    const float PressTime = 0.2f, MilestoneTime = 1.2f;

    /// <summary>Seconds for each whole step by which the value grows, and the least and the most seconds for the whole count.</summary>
    public float m_counterSecPerStep = 0.03f, m_counterMinDuration = 0.15f, m_counterMaxDuration = 0.5f;

    /// <summary>A light over the button that flashes after a purchase. <see cref="m_pressButtonCurve"/> sets its alpha.</summary>
    public CanvasGroup? m_canvasOverdraw;

    /// <summary>The alpha of the light over the button, over the press animation.</summary>
    public Curve m_pressButtonCurve = Curve.Through((0, 0), (0.3f, 0.35f), (1, 0));

    /// <summary>The button's scale over the press animation.</summary>
    public Curve m_pressButtonScaleCurve = Curve.Through((0, 1), (0.35f, 0.96f), (0.75f, 1.02f), (1, 1));

    /// <summary>Shows the factor of a milestone for a moment.</summary>
    public Label? m_milestoneText;

    Tween? _press, _countUp;
    float _displayedValue;
    bool _hasDisplayedValue, _deferCounter;
    (float Value, string Text)? _deferredTarget;

    /// <summary>Stops the counter while a window covers it.</summary>
    public void BeginDeferCounter()
    {
        _deferCounter = true;
        _deferredTarget = null;
    }

    /// <summary>Counts up to the value that was reached while the counter was stopped.</summary>
    public void EndDeferCounterAnimated()
    {
        _deferCounter = false;
        if (_deferredTarget is not { } target) return;
        _deferredTarget = null;
        ApplyCounter(target.Value, target.Text, animate: true);
    }

    void ApplyCounter(float value, string text, bool animate)
    {
        if (_deferCounter)
        {
            _deferredTarget = (value, text);
            return;
        }
        _countUp?.Cancel();
        var steps = MathF.Abs(MathF.Floor(value) - MathF.Floor(_displayedValue));
        var counts = steps > 1 || steps == 0 && !Near.Same(value, _displayedValue);
        if (!animate || !_hasDisplayedValue || !counts) m_button.Value = text;
        else CountUp(value, text, Math.Clamp(m_counterSecPerStep * steps, m_counterMinDuration, m_counterMaxDuration));
        (_displayedValue, _hasDisplayedValue) = (value, true);
    }

    void CountUp(float to, string text, float seconds)
    {
        // Whole numbers keep the fraction that they end with while counting, or the last digits would flicker.
        var isWhole = MathF.Floor(_displayedValue) != MathF.Floor(to);
        var fraction = to - MathF.Floor(to);
        _countUp = Object.Count(_displayedValue, to, seconds, Show).Ease(Ease.QuadOut).Unscaled().Then(() => m_button.Value = text);

        void Show(float now) => m_button.Value = UpgradedStat.Text(m_buttonUpgradeTypeForm, isWhole ? MathF.Floor(now) + fraction : now);
    }

    void PlayPress()
    {
        _press?.Cancel();
        _press = Object.Count(0, 1, PressTime, Show).Ease(Ease.Linear);

        void Show(float way)
        {
            if (m_canvasOverdraw != null) m_canvasOverdraw.Alpha = m_pressButtonCurve.At(way);
            m_button.Object.Scale = new(m_pressButtonScaleCurve.At(way));
        }
    }

    void TellMilestone(float factor)
    {
        if (m_milestoneText is not { } label) return;
        label.Text = Times(factor);
        label.Object.PopIn();
        label.FadeTo(0, Motion.FadeTime).From(1f).After(MilestoneTime).Unscaled();
    }
}
