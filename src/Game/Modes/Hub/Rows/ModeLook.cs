/*
 * Holds one fixed look per mode, which GameModeRow.Build reads: Paint fills the tile, Accent
 * colours the rules' button, Emblem and Ticket name icons, and Rules become the lines of the rules
 * popup. Glow is used only by Rings, which makes a new picture at each call.
 */
using Line = Spindrift.Modes.ModeInfoButton.Line;

namespace Spindrift.Modes;

/// <summary>The colours and pictures of a mode's row, and its rules in three lines.</summary>
sealed record ModeLook(Paint Paint, Color Accent, (Color, Color) Glow, string Emblem, string Ticket, Line[] Rules)
{
    internal static readonly ModeLook Duel = new(
        Ground("#8E2F3F", "#3A1A2C"), Palette.CoralHi, (Palette.Coral, Palette.Mint), Icons.Duel, Icons.TicketDuel,
        [new(Icons.Duel, "modes_duel_rule_1"), new(Icons.Coin, "modes_duel_rule_2"), new(Icons.Trophy, "modes_rule_place")]);

    internal static readonly ModeLook Infinite = new(
        Ground("#1F6FA8", "#10304F"), Palette.AzureHi, (Palette.Azure, Palette.VioletLo), Icons.Infinity, Icons.TicketInfinite,
        [new(Icons.Infinity, "modes_infinite_rule"), new(Icons.TicketInfinite, "modes_rule_free"), new(Icons.Trophy, "modes_rule_place")]);

    internal static readonly ModeLook TimeAttack = new(
        Ground("#5C3FB0", "#281E55"), Palette.VioletHi, (Palette.VioletLo, Palette.Rose), Icons.Stopwatch, Icons.TicketTime,
        [new(Icons.Stopwatch, "modes_time_rule"), new(Icons.TicketTime, "modes_rule_free"), new(Icons.Trophy, "modes_rule_place")]);

    internal static readonly ModeLook Dungeon = new(
        Ground("#1B7F62", "#0C3A37"), Palette.MintHi, (Palette.Mint, Palette.Gain), Icons.Gate, Icons.TicketDungeon,
        [
            new(Icons.Gate, "modes_dungeon_rule_1"), new(Icons.TabCards, "modes_dungeon_rule_2"),
            new(Icons.ChestEpic, "modes_dungeon_rule_3"),
        ]);

    /// <summary>Rings that turn around the emblem and fade outwards.</summary>
    internal RingsPicture Rings()
    {
        var (one, other) = Glow;
        var rings = Enumerable.Range(0, 4).Select(i =>
        {
            // Each ring is darker than the one before, with factors 1, 0.88, 0.76 and 0.64.
            var (colors, fade) = (new Gradient(), 1 - 0.12f * i);
            // The first and last colours are equal, so the gradient ends as it began, with the
            // other colour in the middle. The single alpha key keeps it opaque throughout.
            colors.SetKeys([new(one.Shade(fade), 0), new(other.Shade(fade), 0.5f), new(one.Shade(fade), 1)], [new(1, 0)]);
            // Each ring starts 137 further round than the last, so that the gaps do not line up.
            // Even rings turn one way at 110 and odd ones the other way at 80.
            return new RingModel { gapSize = 42, rotation = new(0, 0, 137 * i), rotateSpeed = i % 2 == 0 ? 110 : -80, lineColor = colors };
        });
        return new([.. rings]) { HasBall = false, TileRadius = 44, Inner = 0.64f, LineWidth = 9 };
    }

    static Paint Ground(string left, string right) => new(Color.Hex(left), Color.Hex(right));
}
