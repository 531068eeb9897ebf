using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Shows the result of one card in a run.</summary>
public sealed class GameStatsAbilityResult : Component
{
    public required Image m_icon;

    public required Label m_levelText, m_descriptionText, m_valueText;

    public void SetStatsInfo(OfferCard offerCard)
    {
        var card = offerCard.cardConfig;
        m_icon.Sprite = card.cardSprite;
        m_levelText.Text = Loc.Format("lvl_short_n", offerCard.cardUpgradeCount);
        m_descriptionText.Text = Loc.Format("stats_header", card.DisplayStatsHeader);
        var isTime = AbilityList.All.ElementAtOrDefault(card.cardID) is { CountsSeconds: true };
        m_valueText.Text = FormatCount.GetFormat(offerCard.cardEffectivenessValue) + (isTime ? Loc.Get("seconds_icon") : "");
    }
}
