using Spindrift.AdOffers;
using Spindrift.Ads;

namespace Spindrift.Meta;

/// <summary>Gives keys for an ad. It can be used again and again.</summary>
public sealed class FreeKeysButton : ChestWindowButton
{
    public const int Keys = 10;

    readonly RewardedButton _ad;

    public FreeKeysButton() : base(new PushButton($"+{Keys} <sprite=3>") { TextSize = 52, IconSize = 60 }) =>
        _ad = new RewardedButton(m_button, AdPlacements.MoreKeys, () => Goods.Give(this, (Currency.Keys, Keys)));

    public override void ShowButton()
    {
        _ad.Offer(true);
        base.ShowButton();
    }

    public void PressButton() => _ad.Watch();
}
