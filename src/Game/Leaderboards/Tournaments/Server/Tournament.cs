/*
 * Holds the award settings of one tournament and answers which product or score belongs to a step
 * or a final place. The two Update methods read names and numbers from the server's JSON; product
 * names for qualifying are resolved at once, those for final places only when asked for. Lookups
 * return a null product or 0 where nothing fits, so callers need no check beforehand.
 */
namespace Spindrift.Leaderboards;

/// <summary>A target score and its award.</summary>
public readonly record struct AwardSettings(
    int stage, int command_stage, int scores, string? award_string, int step, ProductModel? award_product) : IComparable<AwardSettings>
{
    /// <summary>
    /// Orders by stage first and by step within a stage: (0, 5) comes before (1, 1).
    /// </summary>
    public int CompareTo(AwardSettings other) => (stage, step).CompareTo((other.stage, other.step));
}

/// <summary>The awards of a tournament, for qualifying and by final place.</summary>
public class Tournament(BaseTournamentController? controller, AbstractGEModelManager? modelManager) : IEnumerable<AwardSettings>
{
    readonly List<AwardSettings> settings = [];
    string? place1, place2, place3, place10, other;
    JSONClass? battlePassAward;

    /// <summary>The last place that receives the same award as the tenth.</summary>
    public int rewardRubicon { get; private set; } = 10;

    public int CountOfSettings => settings.Count;

    /// <summary>
    /// An empty list yields the default entry, whose product is null.
    /// </summary>
    public ProductModel? GetQualifyAwardProduct => settings.FirstOrDefault().award_product;

    /// <summary>The score to reach in the current state.</summary>
    public virtual int TargetScores => Life.Alive(controller) ? GetTargetScores((int)controller.CurrentState) : 0;

    public void UpdateTotalAwards(JSONNode node)
    {
        (place1, place2, place3) = (node.TextAt("place1"), node.TextAt("place2"), node.TextAt("place3"));
        (place10, other) = (node.TextAt("place10"), node.TextAt("other"));
        battlePassAward = (node as JSONClass)?["battle_pass_award"] as JSONClass;
    }

    public void UpdateStagesAwards(JSONNode node)
    {
        var award = node.TextAt("award");
        // The list is replaced, so after this call it holds exactly one entry.
        settings.Clear();
        settings.Add(new(node.GetInt("stage", 0), 0, node.GetInt("scores", 0), award, node.GetInt("step", 0), GetProductByName(award)));
    }

    public void Clear()
    {
        settings.Clear();
        place1 = place2 = place3 = place10 = other = "";
    }

    public void SetRewardRubicon(int rubicon) => rewardRubicon = rubicon;

    public ProductModel? GetProductByName(string? name) => string.IsNullOrEmpty(name) ? null : modelManager?.Named<ProductModel>(name);

    /// <summary>
    /// With the rubicon at 10, places 4 to 10 share the award of place10, and place 11 gets other.
    /// Raising the rubicon to 20 extends place10 to place 20.
    /// </summary>
    public ProductModel? GetTotalAwardProduct(int place) => GetProductByName(place switch
    {
        1 => place1,
        2 => place2,
        3 => place3,
        _ => place > rewardRubicon ? other : place10,
    });

    /// <summary>
    /// A key for the exact place wins. Otherwise "10" or "other" is read by the same rubicon, and 0
    /// is the result if that is missing too or no battle pass award was sent.
    /// </summary>
    public int GetBattlePassAward(int place) =>
        battlePassAward?.GetInt($"{place}", battlePassAward.GetInt(place > rewardRubicon ? "other" : "10", 0)) ?? 0;

    /// <summary>
    /// TargetScores passes the number of the controller's state as the step. A step without an
    /// entry has a target of 0.
    /// </summary>
    public int GetTargetScores(int step) => EntryOf(step).scores;

    public ProductModel? GetAwardProduct(int step) => EntryOf(step).award_product;

    /// <summary>
    /// Reaching the target exactly is enough: for a step with 15 points, 15 completes it and 14
    /// does not. A step without an entry is never complete, although its target reads as 0.
    /// </summary>
    public bool TargetCompleted(int step, int scores)
    {
        foreach (var entry in settings)
            if (entry.step == step && entry.scores <= scores) return true;
        return false;
    }

    public IEnumerator<AwardSettings> GetEnumerator() => settings.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    AwardSettings EntryOf(int step)
    {
        foreach (var entry in settings)
            if (entry.step == step) return entry;
        return default;
    }
}
