using Spindrift.AdOffers;
using Spindrift.Ads;

namespace Spindrift.Meta;

/// <summary>Doubles the prizes so far, once, for an ad. It appears only if an ad is ready at that time.</summary>
public sealed class DoubleButton : ChestWindowButton
{
    readonly RewardedButton _ad;

    public DoubleButton() : base(new PushButton { TextSize = 46, IconSize = 60 }) =>
        _ad = new RewardedButton(m_button, AdPlacements.DoubleChests, OnCompleteDoubleReward);

    public bool IsWatching => _ad.IsWatching;

    public override void ShowButton()
    {
        var isReady = RewardedManager.Instance?.HasReadyAds(AdPlacements.DoubleChests, null) == true;
        if (!isReady && !RewardedManager.IsVipLimited(AdPlacements.DoubleChests)) return;
        _ad.Offer(true);
        base.ShowButton();
    }

    public void PressButton() => _ad.Watch();

    protected override void Wake()
    {
        base.Wake();
        m_button.Object.Key("chests_double");
    }

    void OnCompleteDoubleReward()
    {
        if (!IsOn) return;
        _ad.Offer(false);
        HideButton();
        PickChestWindow.Instance?.DoubleAllRewards();
    }
}
