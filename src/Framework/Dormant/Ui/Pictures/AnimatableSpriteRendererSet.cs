using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Gives all its sprites one colour, to be changed by tweens and clips. It does not restore their sorting.</summary>
public sealed class AnimatableSpriteRendererSet : SpriteRendererSet, IColored
{
    const float SmallestChangeSquared = 1e-10f;

    public Color spritesColor = Color.White;

    Color _prevColor;

    Color IColored.Color
    {
        get => spritesColor;
        set => spritesColor = value;
    }

    protected override void Wake() => setColor(_prevColor = spritesColor);

    protected override void LateUpdate()
    {
        var (now, before) = (spritesColor, _prevColor);
        var change = new Vector4(now.R - before.R, now.G - before.G, now.B - before.B, now.A - before.A);
        if (change.LengthSquared() >= SmallestChangeSquared) setColor(_prevColor = now);
    }
}
