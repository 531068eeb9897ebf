using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>Breaks the text of the label on its object into lines of about one length, so that no word stands alone in the last.</summary>
public sealed class BalancedLines : Component
{
    readonly float _width;

    /// <param name="width">Of the label's box.</param>
    public BalancedLines(float width)
    {
        _width = width;
        this.Follow(Balance).Value(() => Object.Get<Label>()!.Text);
    }

    /// <summary>The widest margins that cost no further line.</summary>
    void Balance()
    {
        var label = Object.Get<Label>()!;
        label.Margins = default;
        var (height, fits, fails) = (label.PreferredHeight(_width), _width, _width / 2);
        while (fits - fails > 8)
        {
            var middle = (fits + fails) / 2;
            if (label.PreferredHeight(middle) > height) fails = middle;
            else fits = middle;
        }
        label.Margins = new Insets(MathF.Max(0, (_width - fits) / 2 - 1), 0);
    }
}
