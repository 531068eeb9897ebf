/*
 * Conditions that decide from LinkConditionArgs whether a link may be followed. InitFromJson fills
 * a condition from its node and must succeed before CheckCondition gives a meaningful answer;
 * ClassDataToJson writes the same keys back.
 */
using static Spindrift.Core.JsonParsableUtility;

namespace Spindrift.Framework;

/// <summary>A condition on how an offer ended; its link is followed only if it is true.</summary>
public abstract class OfferLinkCondition : IJsonParsable
{
    public abstract JSONNode ClassDataToJson();

    public abstract bool InitFromJson(JSONNode node);

    public abstract bool CheckCondition(LinkConditionArgs args);
}

public sealed class OfferBoughtLinkCondition : OfferLinkCondition
{
    public bool isBought;

    public override JSONNode ClassDataToJson() => new JSONClass { ["isBought"] = new JSONData(isBought) };

    public override bool InitFromJson(JSONNode node)
    {
        if (!CheckJsonForFields(node, ["isBought"])) return false;
        isBought = node["isBought"].AsBool;
        return true;
    }

    /// <summary>
    /// Reads as (argument is true) == isBought. A missing argument counts as not bought, so with
    /// isBought false the condition then holds.
    /// </summary>
    public override bool CheckCondition(LinkConditionArgs args) => args.GetArg(LinkConditionArgs.IsBought) is true == isBought;
}

public class ProductBoughtLinkCondition : OfferLinkCondition
{
    public string productName = "";

    public override JSONNode ClassDataToJson() => new JSONClass { ["product"] = productName };

    public override bool InitFromJson(JSONNode node)
    {
        if (!CheckJsonForFields(node, ["product"])) return false;
        productName = node["product"].Value;
        return true;
    }

    /// <summary>
    /// A null list fails the type pattern and gives false. Names are compared exactly, including
    /// case.
    /// </summary>
    public override bool CheckCondition(LinkConditionArgs args) =>
        args.GetArg(LinkConditionArgs.BoughtProducts) is BoughtOfferProductInfo[] all
        && Array.Exists(all, bought => bought.product.productName == productName);
}

public sealed class ProductNotBoughtLinkCondition : ProductBoughtLinkCondition
{
    /// <summary>
    /// Being a plain negation, it also holds when the list is null, so an offer that ended without
    /// any purchase passes.
    /// </summary>
    public override bool CheckCondition(LinkConditionArgs args) => !base.CheckCondition(args);
}
