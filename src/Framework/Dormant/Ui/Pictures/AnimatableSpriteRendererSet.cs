using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>One colour for all its sprites, for tweens and clips to move. It remembers no sorting to go back to.</summary>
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
