namespace Spindrift.Modes;

/// <summary>The chests of both kinds of dungeon, by their id: "Def", "Rare", and anything else for the epic one.</summary>
public sealed partial class DungeonRewards
{
    public static string ToChestView(string chest) => ModeChest.ToView(chest);

    public static ChestType ToChestType(string chest) => ModeChest.ToType(chest);
}
