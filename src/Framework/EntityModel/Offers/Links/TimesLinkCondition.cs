/*
 * Conditions that compare how often an offer was bought, or not bought, with a number from JSON.
 * The base class reads the operator and the number and does the comparison; a subclass supplies
 * the JSON key and picks the counter through CountOf.
 */
namespace Spindrift.Framework;

/// <summary>Compares one of the player's counters (left) with a number. The offer that has just ended is not counted yet.</summary>
public abstract class TimesLinkCondition(string timesKey) : OfferLinkCondition
{
    public string comparisonOp = "";

    protected int Times { get; set; }

    public override JSONNode ClassDataToJson() => new JSONClass { ["compOp"] = comparisonOp, [timesKey] = new JSONData(Times) };

    public override bool InitFromJson(JSONNode node)
    {
        if (!JsonParsableUtility.CheckJsonForFields(node, ["compOp", timesKey])) return false;
        (comparisonOp, Times) = (node["compOp"].Value, node[timesKey].AsInt);
        return true;
    }

    /// <summary>
    /// Without an offer among the arguments the condition is false, whatever the operator.
    /// </summary>
    public override bool CheckCondition(LinkConditionArgs args) =>
        args.GetArg(LinkConditionArgs.Offer) is OfferModel offer && Holds(CountOf(offer.Data));

    protected abstract int CountOf(OfferUserData data);

    bool Holds(int count)
    {
        // The player's count is on the left: with a count of 2 and Times 2, ">=" holds and ">"
        // does not.
        switch (comparisonOp)
        {
            case ">": return count > Times;
            case ">=": return count >= Times;
            case "==": return count == Times;
            case "!=": return count != Times;
            case "<": return count < Times;
            case "<=": return count <= Times;
            // InitFromJson accepts any operator text, so an unknown one shows up only here, and
            // its link is not followed.
            default:
                JsonParsableUtility.LogError("Uknown comparison operation: " + comparisonOp);
                return false;
        }
    }
}

/// <summary>
/// The JSON key comes from nameof, so renaming the property also changes the file format.
/// </summary>
public sealed class TimesOfferBoughtLinkCondition() : TimesLinkCondition(nameof(timesBought))
{
    public int timesBought { get => Times; set => Times = value; }

    protected override int CountOf(OfferUserData data) => data.TimesBought;
}

public sealed class TimesOfferNotBoughtLinkCondition() : TimesLinkCondition(nameof(timesNotBought))
{
    public int timesNotBought { get => Times; set => Times = value; }

    protected override int CountOf(OfferUserData data) => data.TimesNotBought;
}
