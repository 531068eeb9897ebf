namespace Spindrift.LiveOps;

/// <summary>A quest's progress bar with its numbers.</summary>
sealed class QuestProgress : Component
{
    readonly BarFace _bar = new() { Tones = Tones.Second, ShowsFull = true };
    readonly Label _numbers = new();

    internal SceneObject Build(Box box, float textSize)
    {
        _numbers.Style = Fonts.Number(textSize, Palette.White).Lifted() with { Outline = 4, Drop = 0 };
        _numbers.Align = TextAlign.Centre;
        return _bar.In(box, _numbers.In(Box.Fill())).With(this);
    }

    /// <summary>Shows a quest's progress; an empty bar for null.</summary>
    internal void Show(DailyQuestInstance? quest)
    {
        _bar.Value = quest is { targetValue: > 0 } ? (float)quest.currentValue / quest.targetValue : 0;
        _numbers.Text = quest is null ? "" : $"{quest.currentValue}/{quest.targetValue}";
    }
}
