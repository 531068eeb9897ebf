namespace Spindrift.LiveOps;

public enum CascadeTargetTypes
{
    /// <summary>Blocks by name.</summary>
    el = 0,
    lvl = 1,
    streak = 2,
}

/// <summary>A stage of a cascade: <c>{ "el": [{ "red": 10 }], "p": "gift" }</c>, or with "lvl" or "streak" and a number.</summary>
/// <param name="count">The number for each block, or the single number.</param>
/// <param name="reward">Name of a product.</param>
public sealed record TargetSettings(int stage, CascadeTargetTypes type, string[] block, int[] count, string reward)
{
    public int totalCount => count.Sum();

    /// <summary>Identifies the kind of target; equal for stages with the same one.</summary>
    public string? stageTarget => block.Length == 0 ? null : string.Concat(block);

    internal static TargetSettings Read(JSONNode data, int stage)
    {
        var reward = data.TextAt("p") ?? "";
        var type = Array.Find(Enum.GetValues<CascadeTargetTypes>(), each => data.ContainsKey(each.ToString()));
        if (type != CascadeTargetTypes.el) return new(stage, type, [], [data[type.ToString()].AsInt], reward);

        var blocks = (data[nameof(CascadeTargetTypes.el)] as JSONArray ?? []).OfType<JSONClass>().SelectMany(static each => each).ToArray();
        return new(stage, type, [.. blocks.Select(static each => each.Key)], [.. blocks.Select(static each => each.Value.AsInt)], reward);
    }
}
