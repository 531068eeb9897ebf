namespace Spindrift.Modes;

public static class DungeonMapText
{
    public static string Get(string key, params object?[]? args) => ModeText.Get(nameof(DungeonMapText), key, args);

    /// <summary>The name of a stage, such as "Stage 2B".</summary>
    public static string NodeName(DungeonMapNode? node) =>
        node is null ? "" : node.IsBoss || node.IsStart ? HexLabel(node) : Get("dngm_node", HexLabel(node));

    /// <summary>The short name of a stage, such as "2B".</summary>
    public static string HexLabel(DungeonMapNode node) =>
        node.IsBoss ? Get("dngm_node_boss")
        : node.IsStart ? Get("dngm_node_start")
        : Localization.language == "Russian" ? DungeonMapGraph.DisplayId(node.Id)
        : node.Id;

    /// <summary>The name of a chest for use within a sentence.</summary>
    public static string ChestName(string chest) => Get("dngm_chest_" + KeyOf(chest));

    public static string ChestTitle(string chest) => Get("dngm_chest_title_" + KeyOf(chest));

    /// <summary>The text key of a chest by its contents, whatever its name in the parameters.</summary>
    static string KeyOf(string chest) =>
        DungeonMapRewards.ChestId(chest) switch { ModeChest.Common => "common", ModeChest.Rare => "rare", _ => "epic" };
}
