namespace Spindrift.Meta;

/// <summary>The description of a skin for the ball or its trail.</summary>
public sealed class SkinConfig
{
    public SkinType skinType;

    /// <summary>The name that identifies the skin in saved data and text keys.</summary>
    public string skinName = "";

    public Sprite? skinSprite;

    /// <summary>Create optional effects for the skin in menus and on the ball. Most skins have none.</summary>
    public Func<SceneObject>? skinUIEffect, skinGameEffect;

    /// <summary>The number of skin cards that unlock the skin.</summary>
    public int cardCount;

    /// <summary>The colour of the ball or trail; null leaves it unchanged.</summary>
    public Color? Color;
}

public enum SkinType
{
    COMMON = 0,
    RARE = 1,
    EPIC = 2,
}
