namespace Spindrift.LiveOps;

/// <summary>
/// A quest's progress bar with its numbers, which stand on the larger part: dark on the filled one, bright on the empty one.
/// </summary>
sealed class QuestProgress : Component
{
    readonly BarFace _bar = new() { Tones = Tones.Second, ShowsFull = true };
    readonly Label _numbers = new();

    internal SceneObject Build(Box box, float textSize)
    {
        _numbers.Style = Fonts.Number(textSize);
        return _bar.In(box, _numbers.In(Box.Fill())).With(this);
    }

    /// <summary>Shows a quest's progress; an empty bar for null.</summary>
    internal void Show(DailyQuestInstance? quest)
    {
        var share = quest is { targetValue: > 0 } ? Math.Clamp((float)quest.currentValue / quest.targetValue, 0, 1) : 0;
        var (isOnFilled, place) = (share >= 0.5f, _numbers.Object.Box!);
        _bar.Value = share;
        _numbers.Text = quest is null ? "" : $"{quest.currentValue}/{quest.targetValue}";
        _numbers.Color = isOnFilled ? Palette.Ink : Palette.Lamp;
        (place.AnchorMin, place.AnchorMax) = (new(isOnFilled ? 0 : share, 0), new(isOnFilled ? share : 1, 1));
    }
}
