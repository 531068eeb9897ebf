using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>A slot of the HUD for a card that was taken in this run. Rewards that fly under the card's name land here.</summary>
public sealed class GameSkinView : Component
{
    public required SlotFace m_frame;

    public required Image m_iconSkin;

    public required Label m_levelText;

    OfferCard? _offerCard;

    public void SetView(OfferCard offerCard)
    {
        _offerCard = offerCard;
        m_iconSkin.Sprite = offerCard.cardConfig.cardSprite;
        Show(full: true);
        UpdateInfo();
        if (Object.Active) Object.PopIn();
    }

    public void SetEmpty()
    {
        _offerCard = null;
        Show(full: false);
    }

    /// <summary>Shows or hides the slot. A hidden one takes no room.</summary>
    public void Activate(bool active) => Object.ActiveSelf = active;

    /// <summary>Updates the card's level.</summary>
    public void UpdateInfo()
    {
        if (_offerCard is { } card) m_levelText.Text = Loc.Format("lvl_short_n", card.cardUpgradeCount);
    }

    protected override void Wake() => this.Follow(UpdateInfo).Language();

    void Show(bool full)
    {
        Resolver.Find<IRewardTargets>()?.Enter(Object, _offerCard?.cardConfig.cardName ?? "");
        m_frame.IsFull = m_iconSkin.Enabled = full;
        m_levelText.Object.Parent!.ActiveSelf = full;
    }
}
