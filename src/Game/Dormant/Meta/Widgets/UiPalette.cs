/*
 * Resolves a UiColorRole to a colour held in a public field, so that elements such as
 * UiPaletteColor never store a colour themselves. A plain new palette takes the hex defaults
 * below, while OfGame replaces the general ones with colours of the game. Get reads the fields at
 * the time of the call, so a colour changed later reaches an element only when that element asks
 * again.
 */
namespace Spindrift.Dormant;

/// <summary>Colours by role, for elements that name a role instead of a colour. Unknown roles are magenta.</summary>
public sealed class UiPalette
{
    /// <summary>
    /// Shared fallback of Hex and Get. It is static, so it is ready before the instance fields
    /// below call Hex.
    /// </summary>
    static readonly Color s_unknown = new(1, 0, 1);

    /// <summary>
    /// Defaults for a palette made with new. OfGame leaves the mode, rarity, dungeon and chest
    /// colours as they are here. For example, blue and rarityRare both start as 3B8CFF, but OfGame
    /// replaces only blue, so the two can differ afterwards.
    /// </summary>
    public Color background = Hex("000000"), panel = Hex("323232"), card = Hex("262626"), divider = Hex("505050"),
        textPrimary = Hex("FFFFFF"), textSecondary = Hex("BCBCBC"), accentFill = Hex("0CB600"), accentBright = Hex("32FF32"),
        negative = Hex("FF2A2A"), coins = Hex("FCC404"), gems = Hex("FC1C8C"), mono = Hex("FFFFFF"), modeCampaign = Hex("32FF32"),
        modeInfinityFrom = Hex("3B8CFF"), modeInfinityTo = Hex("B04DFF"), modeDuel = Hex("BCBCBC"), rarityCommon = Hex("8494A8"),
        rarityRare = Hex("3B8CFF"), rarityEpic = Hex("B04DFF"), rarityLegendary = Hex("FCC404"), orange = Hex("FF8A1F"),
        cyan = Hex("19E3FF"), blue = Hex("3B8CFF"), purple = Hex("B04DFF"), dungeonSimple = Hex("FFFFFF"), dungeonHard = Hex("FF5A1F"),
        dungeonHardText = Hex("FF7A45"), dungeonBoss = Hex("FF3030"), dungeonPopup = Hex("2B2B2B"), dungeonPopupHeader = Hex("343434"),
        dungeonInset = Hex("202020"), dungeonChip = Hex("1C1C1C"), chestCommon = Hex("4ABA4A"), chestEpic = Hex("9B4FFF"),
        chestMissed = Hex("5E5470");

    /// <summary>Creates a palette with the general roles in the colours of the game's <see cref="Palette"/>.</summary>
    public static UiPalette OfGame() => new()
    {
        background = Palette.Abyss0, panel = Palette.PanelTop, card = Palette.Abyss3, divider = Palette.Abyss5,
        textPrimary = Palette.Lamp, textSecondary = Palette.Foam, accentFill = Palette.MintLo, accentBright = Palette.Gain,
        negative = Palette.Coral, coins = Palette.Saffron, gems = Palette.Rose, mono = Palette.White, orange = Palette.SaffronLo,
        cyan = Palette.AzureHi, blue = Palette.Azure, purple = Palette.Violet,
    };

    /// <param name="hex">The colour's digits without "#".</param>
    public static Color Hex(string hex) => Color.TryHex("#" + hex, out var color) ? color : s_unknown;

    /// <summary>
    /// A new role needs an enum member, a field and an arm here. Without the arm, the role falls
    /// through to the last case and shows magenta instead of throwing. OfGame needs an entry too if
    /// the role is to follow the game's colours.
    /// </summary>
    public Color Get(UiColorRole role) => role switch
    {
        UiColorRole.Background => background,
        UiColorRole.Panel => panel,
        UiColorRole.Card => card,
        UiColorRole.Divider => divider,
        UiColorRole.TextPrimary => textPrimary,
        UiColorRole.TextSecondary => textSecondary,
        UiColorRole.AccentFill => accentFill,
        UiColorRole.AccentBright => accentBright,
        UiColorRole.Negative => negative,
        UiColorRole.Coins => coins,
        UiColorRole.Gems => gems,
        UiColorRole.Mono => mono,
        UiColorRole.ModeCampaign => modeCampaign,
        UiColorRole.ModeInfinityFrom => modeInfinityFrom,
        UiColorRole.ModeInfinityTo => modeInfinityTo,
        UiColorRole.ModeDuel => modeDuel,
        UiColorRole.RarityCommon => rarityCommon,
        UiColorRole.RarityRare => rarityRare,
        UiColorRole.RarityEpic => rarityEpic,
        UiColorRole.RarityLegendary => rarityLegendary,
        UiColorRole.Orange => orange,
        UiColorRole.Cyan => cyan,
        UiColorRole.Blue => blue,
        UiColorRole.Purple => purple,
        UiColorRole.DungeonSimple => dungeonSimple,
        UiColorRole.DungeonHard => dungeonHard,
        UiColorRole.DungeonHardText => dungeonHardText,
        UiColorRole.DungeonBoss => dungeonBoss,
        UiColorRole.DungeonPopup => dungeonPopup,
        UiColorRole.DungeonPopupHeader => dungeonPopupHeader,
        UiColorRole.DungeonInset => dungeonInset,
        UiColorRole.DungeonChip => dungeonChip,
        UiColorRole.ChestCommon => chestCommon,
        UiColorRole.ChestEpic => chestEpic,
        UiColorRole.ChestMissed => chestMissed,
        _ => s_unknown,
    };
}
