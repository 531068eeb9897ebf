using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>
/// A "!" or a number on the upper right corner of its parent, which says that a reward is ready here; a small dot says that there is
/// something to do. Without a text it is hidden.
/// </summary>
public sealed class Badge : Component, IText
{
    public const string Dot = "•";

    [Stored] Label? _label;
    [Stored] BadgeFace? _face;

    public Badge() { }

    public Badge(string text) => Text = text;

    public string Text
    {
        get;
        set
        {
            field = value;
            if (_label is null) return;
            _label.Text = value == Dot ? "" : value;
            (_face!.Enabled, _face.IsDot) = (value != "", value == Dot);
        }
    } = "!";

    /// <summary>Places the badge over the corner of its parent, optionally shifted.</summary>
    public SceneObject OnCorner(float x = 0, float y = 0) => this.In(Box.On(1, 1, 46, 46, x - 14, y - 13));

    protected override void Wake()
    {
        if (_label is null)
        {
            Object.Add(_face = new BadgeFace());
            Object.Add((_label = Fonts.Number(32, Palette.White).Says()).In(Box.Fill()));
        }
        Text = Text;
    }
}
