namespace Spindrift.Meta;

/// <summary>A look for the ball or for its trail.</summary>
public sealed class SkinConfig
{
    public SkinType skinType;

    /// <summary>Part of the keys under which its cards and its text are kept.</summary>
    public string skinName = "";

    public Sprite? skinSprite;

    /// <summary>What goes with it in menus, and on the ball; most have nothing.</summary>
    public Func<SceneObject>? skinUIEffect, skinGameEffect;

    /// <summary>Skin cards that unlock it.</summary>
    public int cardCount;

    /// <summary>Null leaves the ball or the trail as it is.</summary>
    public Color? Color;
}

public enum SkinType
{
    COMMON = 0,
    RARE = 1,
    EPIC = 2,
}
