namespace Spindrift.Modes;

/// <summary>Flat colours for plain widgets. The map's screens use the game's <see cref="Palette"/>.</summary>
public static class DungeonPalette
{
    public static readonly Color Black = Hex("000000"), White = Hex("FFFFFF"), Pressed = Hex("2A2A2A"), DisabledBorder = Hex("3A3A3A"),
        DisabledText = Hex("5A5A5A"), MutedText = Hex("6A6A6A"), Caption = Hex("9A9A9A"), Ad = Hex("1FC40F"), AdPressed = Hex("17940B"),
        Danger = Hex("FF3B3B"), DangerPressed = Hex("2A0A0A"), Success = Hex("3DFF6E"), Hard = Hex("FF4A1F"), HardText = Hex("FF7A4A"),
        Start = Hex("FFD21F"), Boss = Hex("FF2D2D"), BossText = Hex("FF4D4D"), Mana = Hex("19E3FF");

    /// <summary>Reads a hexadecimal colour; an invalid one gives black.</summary>
    public static Color Hex(string hex, float alpha = 1) => WithAlpha(Color.TryHex("#" + hex, out var color) ? color : Color.Black, alpha);

    public static Color WithAlpha(Color color, float alpha) => color with { A = alpha };
}

/// <summary>Pictures used only by the dungeon.</summary>
public static class DungeonIcons
{
    public const string Mana = "mana", Boss = "boss", Rings = "rings";

    public static string Inline(string icon) => $"<sprite name=\"{icon}\">";
}
