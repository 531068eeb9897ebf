using Spindrift.Meta;

namespace Spindrift.Engagement;

/// <summary>Shows a gift that came by a link. It grants nothing itself.</summary>
public sealed class GiftDeepLinkPopup : RewardPopup
{
    public const string ShortName = "GiftDeepLink", PopupName = "DeepLinkPopups/" + ShortName;

    bool _isTaken;

    /// <summary>Once, before the goods fly.</summary>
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

    /// <summary>The back key takes it too.</summary>
    public override void onCloseButton() => OnGetButtonClicked();

    internal static ProductModel ProductOf(IEnumerable<UDModification> goods) => new(-1, "deeplink_gift") { modifications = [.. goods] };
}
