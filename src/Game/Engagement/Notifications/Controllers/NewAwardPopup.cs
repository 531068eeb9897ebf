using Spindrift.Meta;
using Spindrift.Shop;

namespace Spindrift.Engagement;

/// <summary>Gives coins to a player who returns after a reminder. They are granted when the popup opens.</summary>
public sealed class NewAwardPopup : RewardPopup
{
    public const string PopupName = "Newaward/NewAwardPopup";

    /// <summary>The product that contains one coin.</summary>
    const string UnitProduct = "return_award";

    /// <summary>Expects the number of coins as text.</summary>
    public override void ObjectiveInit(params object?[]? objects)
    {
        var amount = objects is [string text, ..] && int.TryParse(text, StringTools.culture, out var number) ? number : 0;
        Stage.Header.SetKey("award_title");
        base.ObjectiveInit(amount > 0 ? Products.Named(UnitProduct)?.Times(amount) : null, true);
    }
}
