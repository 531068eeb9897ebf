using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>What a card did in a run.</summary>
public sealed class GameStatsAbilityResult : Component
{
    /// <summary>Cards whose effect is counted in seconds: they slow or freeze rings.</summary>
    const int Slow = 9, Frost = 11;

    public required Image m_icon;

    public required Label m_levelText, m_descriptionText, m_valueText;

    public void SetStatsInfo(OfferCard offerCard)
    {
        var card = offerCard.cardConfig;
        m_icon.Sprite = card.cardSprite;
        m_levelText.Text = Loc.Format("lvl_short_n", offerCard.cardUpgradeCount);
        m_descriptionText.Text = Loc.Format("stats_header", card.DisplayStatsHeader);
        m_valueText.Text = FormatCount.GetFormat(offerCard.cardEffectivenessValue) + (card.cardID is Slow or Frost ? Loc.Get("seconds_icon") : "");
    }
}
