namespace Spindrift.Leaderboards;

/// <summary>Makes the label on its object as wide as its text, up to a maximum at which the text ends in an ellipsis.</summary>
public sealed class TextMaxWidthFitter : Component
{
    /// <summary>Extra width, so that rounding never shortens a text that fits.</summary>
    const float Slack = 1;

    Label _text = null!;

    public float MaxWidth { get; set; } = 300;

    protected override void Wake()
    {
        _text = Object.Get<Label>() ?? throw new InvalidOperationException($"{Object.Name} has no label to fit");
        (_text.Wraps, _text.Shortens) = (false, true);
        this.Follow(Fit).Value(() => (_text.Text, MaxWidth));
    }

    void Fit() => Object.Box!.SizeDelta = Object.Box.SizeDelta with { X = MathF.Min(_text.PreferredSize.X + Slack, MaxWidth) };
}
