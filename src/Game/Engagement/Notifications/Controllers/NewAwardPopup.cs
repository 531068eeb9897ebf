using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.Engagement;

/// <summary>Coins for a player who is back after a reminder. They are granted as it opens.</summary>
public sealed class NewAwardPopup : RewardPopup
{
    public const string PopupName = "Newaward/NewAwardPopup";

    /// <summary>One coin.</summary>
    const string UnitProduct = "return_award";

    /// <summary>The amount, as a text.</summary>
    public override void ObjectiveInit(params object?[]? objects)
    {
        var amount = objects is [string text, ..] && int.TryParse(text, StringTools.culture, out var number) ? number : 0;
        Stage.Header.SetKey("award_title");
        base.ObjectiveInit(amount > 0 ? Products.Named(UnitProduct)?.Times(amount) : null, true);
    }
}
