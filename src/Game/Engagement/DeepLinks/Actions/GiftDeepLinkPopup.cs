using Spindrift.Meta;

namespace Spindrift.Engagement;

/// <summary>Shows a gift from a link. It does not grant the gift itself.</summary>
public sealed class GiftDeepLinkPopup : RewardPopup
{
    public const string ShortName = "GiftDeepLink", PopupName = "DeepLinkPopups/" + ShortName;

    bool _isTaken;

    /// <summary>Raised once when the player takes the gift, before the goods fly to their counters. The listener must grant them.</summary>
    public event Action? GiftMustBeApplied;

    public void InitGift(IEnumerable<UDModification> modifications)
    {
        Stage.Header.SetKey("link_gift_title");
        Stage.Description.SetKey("link_gift_text");
        ObjectiveInit(ProductOf(modifications), false);
    }

    public void OnGetButtonClicked()
    {
        if (_isTaken) return;
        _isTaken = true;
        Events.Tell(GiftMustBeApplied);
        base.onCloseButton();
    }

    /// <summary>The close button and the back key also take the gift.</summary>
    public override void onCloseButton() => OnGetButtonClicked();

    internal static ProductModel ProductOf(IEnumerable<UDModification> goods) => new(-1, "deeplink_gift") { modifications = [.. goods] };
}
