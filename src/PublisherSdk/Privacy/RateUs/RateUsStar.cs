/*
 * Draws one star of the rating row, faded grey or lit in white, as the popup sets IsLit.
 */
namespace Spindrift.PublisherSdk;

public sealed class RateUsStar(int index) : Component
{
    static readonly Color s_dark = Palette.Mist.Fade(0.45f);

    readonly Icon _starImage = new(Icons.Star) { Grey = 1, Color = s_dark };

    /// <summary>Position in the row, from 1 at the left.</summary>
    public int Index => index;

    public bool IsLit
    {
        get;
        set
        {
            // Must run before field changes: only a star that was dark pops, not one lit again.
            if (value && !field) _starImage.Object.PopIn();
            field = value;
            (_starImage.Grey, _starImage.Color) = value ? (0, Color.White) : (1, s_dark);
        }
    }

    internal SceneObject Build() => this.In(Box.Of(152, 152), _starImage.In(Box.Of(132, 132)));
}
