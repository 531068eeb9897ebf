using Spindrift.Ads;

namespace Spindrift.Meta;

/// <summary>Keys for an ad, as often as the player likes.</summary>
public sealed class FreeKeysButton : ChestWindowButton
{
    public const int Keys = 10;

    readonly RewardedButton _ad;

    public FreeKeysButton() : base(new PushButton($"+{Keys} <sprite=3>") { TextSize = 52, IconSize = 60 }) =>
        _ad = new RewardedButton(m_button, AdPlacements.MoreKeys, OnCompleteKeyReward);

    public override void ShowButton()
    {
        _ad.Offer(true);
        base.ShowButton();
    }

    public void PressButton() => _ad.Watch();

    /// <summary>The button may be gone by the end of its ad.</summary>
    internal static void Grant(Component from, int keys)
    {
        if (from.IsOn) Goods.Fly(from.Object, (Currency.Keys, keys));
        Resolver.Need<IGlobalVariables>().AddCurrency(Currency.Keys, keys, save: true);
    }

    void OnCompleteKeyReward() => Grant(this, Keys);
}
