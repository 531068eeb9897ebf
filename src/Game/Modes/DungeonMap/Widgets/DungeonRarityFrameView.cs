/*
 * Draws a card's background in one of two looks, chosen at construction by whether _plain exists.
 * Build places only the parts of that look, and setting FrameRarity recolours them: the plain look
 * takes its colours from PlainColorOf, the game's look from the Kit.Rarity that LookOf finds.
 */
namespace Spindrift.Modes;

/// <summary>The background of a perk card, which shows its rarity like the cards of a run: by word, dots, crest and colour.</summary>
/// <param name="gameSkin">Whether it has the game's look; otherwise it is black in a coloured frame, with its word always in
/// English.</param>
public sealed class DungeonRarityFrameView(bool gameSkin = true) : Component
{
    public enum Rarity { Common, Uncommon, Rare, Epic, Legendary }

    readonly TileFace _frame = new() { Radius = 38, Outline = 6, Foot = 16 };
    readonly PlainFace? _plain = gameSkin ? null : new() { Radius = 38 };
    readonly Label _caption = Fonts.Label(34).Says().Shrinks();
    readonly PipsFace _pips = new();
    readonly MedallionFace _medallion = new();
    readonly CrestFace _crest = new();

    public Rarity FrameRarity
    {
        get;
        set
        {
            var look = LookOf(field = value);
            if (_plain != null)
            {
                (_plain.Line, _plain.GlowAlpha) = (PlainColorOf(value), GlowAlpha(value));
                (_caption.Text, _caption.Color) = ($"{value}", _plain.Line);
                // Pips, medallion and crest are not placed in the plain look, so nothing below
                // applies to it.
                return;
            }
            (_frame.Frame, _frame.Paint, _frame.Glow) = (look.Frame, look.Paint, look.Frame.Fade(GlowAlpha(value)));
            (_caption.Text, _caption.Color) = (Loc.Get($"rarity_{look.Name.ToLowerInvariant()}"), look.Text);
            (_pips.Lit, _pips.Color, _medallion.Color, _crest.Crest, _crest.Color) =
                (look.Pips, look.Text, look.Frame, look.Crest, look.Frame);
            // Crests rise to different heights, so the box moves with each rarity. Build gives the
            // crest an empty box, so it has no size until a rarity is set. A left edge of 99
            // centres its 130 on a card 328 wide.
            _crest.Object.In(99, -CrestFace.Above(look.Crest), 130, 130);
        }
    }

    public static Color ColorOf(Rarity rarity) => LookOf(rarity).Frame;

    public static Color PlainColorOf(Rarity rarity) => DungeonPalette.Hex(rarity switch
    {
        Rarity.Uncommon => "3DFF6E",
        Rarity.Rare => "4DA3FF",
        Rarity.Epic => "C77DFF",
        Rarity.Legendary => "FFB800",
        _ => "FFFFFF",
    });

    /// <summary>
    /// Rare, Epic and Legendary share the strongest glow and differ by colour alone.
    /// </summary>
    public static float GlowAlpha(Rarity rarity) => rarity switch { Rarity.Common => 0.07f, Rarity.Uncommon => 0.22f, _ => 0.32f };

    /// <summary>
    /// Only one side of the ?? is evaluated, which is why both can place the same _caption.
    /// </summary>
    public SceneObject Build() => (_plain?.In(Box.Fill(), _caption.At(14, 256, 300, 46)) ?? _frame.In(Box.Fill(),
        _caption.At(14, 28, 300, 46), _pips.At(24, 76, 280, 23), _medallion.At(70, 113, 188, 188), _crest.At(0, 0, 0, 0))).With(this);

    static Kit.Rarity LookOf(Rarity rarity) => rarity switch
    {
        Rarity.Uncommon => Kit.Rarity.Uncommon,
        Rarity.Rare => Kit.Rarity.Rare,
        Rarity.Epic => Kit.Rarity.Epic,
        Rarity.Legendary => Kit.Rarity.Legendary,
        _ => Kit.Rarity.Common,
    };
}
