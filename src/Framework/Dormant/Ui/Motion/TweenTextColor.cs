namespace Spindrift.Dormant;

/// <summary>Changes the colour of its object's text, if there is one, staying between the two end colours.</summary>
public sealed class TweenTextColor : Tweener
{
    public Color from = Color.White, to = Color.White;

    public Color value
    {
        get => Object.Get<Label>()?.Color ?? Color.White;
        set => Object.Get<Label>()?.Color = value;
    }

    public static TweenTextColor Begin(SceneObject o, float duration, Color color)
    {
        (o.Get<TweenTextColor>() ?? o.AddNew<TweenTextColor>()).to = color;
        return Begin<TweenTextColor>(o, duration);
    }

    public override void StartFromCurrent() => from = value;

    public override void EndAtCurrent() => to = value;

    protected override void Show(float factor, bool finished) => value = Color.Mix(from, to, Math.Clamp(factor, 0, 1));
}
