/*
 * Puts a pressable title above a column of lines, whose active state is the only record of whether
 * the section is folded.
 */
namespace Spindrift.PublisherSdk;

/// <summary>A titled group of lines in the panel, folded and unfolded by pressing its title.</summary>
sealed class ContentSection
{
    readonly SceneObject _lines = new Column { Padding = new Insets(0, 0, 0, 14) }.In(Box.Across());
    readonly Label _sign = Fonts.Action(48, Palette.SaffronHi).Says(align: TextAlign.Right);

    public ContentSection(string label)
    {
        var title = new Image { Color = Color.Clear }.In(Box.Across(84),
            Fonts.Action(38, Palette.SaffronHi).Says(label, TextAlign.Left).In(Box.Fill(left: 28)), _sign.In(Box.Fill(right: 32)));
        // An active column means unfolded, so passing its state as the new isFolded reverses it:
        // true hides the lines and shows "+".
        title.Named(label).Add(new Button(() => SetFolding(_lines.ActiveSelf)));
        Tree = new WellFace().In(Box.Across(), title, _lines).With(new Column());
        SetFolding(DebugSettings.IsFold);
    }

    public SceneObject Tree { get; }

    public void Add(SceneObject line) => _lines.Add(line);

    void SetFolding(bool isFolded) => (_lines.ActiveSelf, _sign.Text) = (!isFolded, isFolded ? "+" : "-");
}
