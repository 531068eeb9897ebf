namespace Spindrift.Framework;

/// <summary>Shows a list of switches. Its items are passed as the default answer, and those same objects are changed.</summary>
public class ChooseManyPopup : PlinthUIPopup, IQuestionPopup
{
    const float RowHeight = 128, Gap = 20;

    /// <summary>The number of rows that fit; half a row shows that the list scrolls.</summary>
    const float MostRows = 8.5f;

    readonly Rows<ChooseDataItem> _rows = new(static _ => ChooseView.Build(RowHeight));
    readonly Box _view = Box.Across(RowHeight);

    /// <summary>The list of items; null before it is set.</summary>
    public object? Answer { get; private set; }

    public IQuestionPopup SetDefaultAnswerValue(object? defaultValue)
    {
        if (defaultValue is not IEnumerable<ChooseDataItem> items) return this;
        Answer = _rows.Items = items.ToList();
        _view.SizeDelta = _view.SizeDelta with { Y = Math.Clamp(_rows.Items.Count, 1, MostRows) * (RowHeight + Gap) - Gap };
        return this;
    }

    protected override SceneObject Layout() =>
        Panels.Of(new Insets(Panels.Margin, 104, Panels.Margin, 36), spacing: 0,
            new Column { Spacing = Gap }.In(Box.FromTop()).With(_rows).Scrolls(_view)).Closable(onCloseButton);
}

public sealed class ChooseDataItem
{
    public string text = "";
    public bool value;
    public Sprite? sprite;
}
