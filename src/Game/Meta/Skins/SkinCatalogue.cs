/*
 * Builds the SkinsManager with one list of skins for balls and one for trails. Plain describes a
 * skin that needs no cards, while Skin derives the number of cards and the effects from the type.
 * The index in each list becomes the id that the rest of the skin code uses.
 */
using static Spindrift.Meta.SkinType;

namespace Spindrift.Meta;

/// <summary>All skins. Their positions are saved, so new ones must be added at the end. Everyone owns the first of each kind.</summary>
static class SkinCatalogue
{
    /// <summary>
    /// The lists must be filled before the manager wakes, because its LoadData reads one saved card
    /// count for each entry.
    /// </summary>
    internal static SkinsManager CreateManager() => new()
    {
        m_gemSprite = Sheet.Current.Find(Icons.Gem),
        configBalls =
        [
            Plain("Lantern", Icons.KindBall), Skin("Coral", "skinCoral", COMMON, Palette.Coral),
            Skin("Lagoon", "skinLagoon", RARE, Palette.Mint),
            Skin("Nebula", "skinNebula", EPIC, Palette.Violet),
        ],
        configTrails =
        [
            Plain("Ember", Icons.KindTrail), Skin("Tide", "skinTide", COMMON, Palette.Azure), Skin("Kelp", "skinKelp", RARE, Palette.Mint),
            Skin("Comet", "skinComet", EPIC, Palette.Rose),
        ],
    };

    /// <summary>
    /// Leaves cardCount at 0, which SkinShelf counts as unlocked with a progress of 1.
    /// </summary>
    static SkinConfig Plain(string name, string icon) => new() { skinName = name, skinSprite = Sheet.Current.Find(icon) };

    /// <summary>
    /// The effects are factories because each card and each change of skin needs an object of its
    /// own. The size sets the scale of the sparks: 60 in menus gives speeds from 12 to 42, 1.2 on
    /// the ball gives 0.24 to 0.84.
    /// </summary>
    static SkinConfig Skin(string name, string icon, SkinType type, Color color) => new()
    {
        skinName = name, skinSprite = Sheet.Current.Find(icon), skinType = type, Color = color,
        cardCount = type switch { COMMON => 4, RARE => 6, _ => 10 },
        skinUIEffect = type == EPIC ? () => Glitter(color, size: 60).In(Box.Of(0, 0)) : null,
        skinGameEffect = type == EPIC ? () => new SceneObject("Glitter") { Glitter(color, size: 1.2f) } : null,
    };

    /// <summary>Sparks that drift away from an object of that radius.</summary>
    static ParticleSystem Glitter(Color color, float size) => new()
    {
        Loops = true, PlaysOnStart = true, Rate = 14, StartLifetime = (0.4f, 0.9f), StartSpeed = (0.2f * size, 0.7f * size),
        StartSize = (0.12f * size, 0.25f * size), StartColor = Color.Mix(color, Color.White, 0.4f), IsLight = true,
        Shape = { Radius = size },
    };
}
