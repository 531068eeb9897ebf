namespace Spindrift.Modes;

public static class DungeonMapText
{
    public static string Get(string key, params object?[]? args) => ModeText.Get(nameof(DungeonMapText), key, args);

    /// <summary>"Stage 2B".</summary>
    public static string NodeName(DungeonMapNode? node) =>
        node is null ? "" : node.IsBoss || node.IsStart ? HexLabel(node) : Get("dngm_node", HexLabel(node));

    /// <summary>"2B".</summary>
    public static string HexLabel(DungeonMapNode node) =>
        node.IsBoss ? Get("dngm_node_boss")
        : node.IsStart ? Get("dngm_node_start")
        : Localization.language == "Russian" ? DungeonMapGraph.DisplayId(node.Id)
        : node.Id;

    /// <summary>Within a sentence.</summary>
    public static string ChestName(string chest) => Get("dngm_chest_" + KeyOf(chest));

    public static string ChestTitle(string chest) => Get("dngm_chest_title_" + KeyOf(chest));

    /// <summary>By what is paid, whatever the parameters call it.</summary>
    static string KeyOf(string chest) =>
        DungeonMapRewards.ChestId(chest) switch { ModeChest.Common => "common", ModeChest.Rare => "rare", _ => "epic" };
}
