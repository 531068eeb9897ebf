using System.Numerics;

namespace Spindrift.Framework;

public sealed class SimpleTextBlob : Blob<SimpleTextBlob>
{
    public IText? label;

    /// <summary>Builds the game's speech bubble, hidden and sized to its text. The box gives the position of its tail.</summary>
    public SceneObject Bubble(Box box)
    {
        var text = Fonts.Body(36, Palette.Ink).Says();
        text.Margins = new Insets(30, 16, 30, 18);
        label = text;
        tweener = new ScaleTweener { From = Vector3.Zero, Duration = Motion.PopTime, Curve = Motion.Overshoot, IsUnscaled = true };
        (box.Pivot, box.FitsWidth, box.FitsHeight) = (new Vector2(0.5f, 0), true, true);
        var bubble = new BubbleFace { Tail = 0.5f }.In(box, text.In(Box.Fit())).With(new Row()).With(tweener).With(this);
        (bubble.ActiveSelf, bubble.Scale) = (false, Vector3.Zero);
        return bubble;
    }

    public void Show(string text)
    {
        label?.Text = text;
        Appear();
    }
}
