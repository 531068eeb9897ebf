using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Shows the result of one card in a run.</summary>
public sealed class GameStatsAbilityResult : Component
{
    /// <summary>The seconds from which on a time is written in minutes. A thousand would be written as "1K".</summary>
    const float LongTime = 999;

    public required Image m_icon;

    public required Label m_levelText, m_descriptionText, m_valueText;

    public void SetStatsInfo(OfferCard offerCard)
    {
        var card = offerCard.cardConfig;
        m_icon.Sprite = card.cardSprite;
        m_levelText.Text = Loc.Format("lvl_short_n", offerCard.cardUpgradeCount);
        m_descriptionText.Text = card.DisplayStatsHeader;
        var isTime = AbilityList.All.ElementAtOrDefault(card.cardID) is { CountsSeconds: true };
        var value = offerCard.cardEffectivenessValue;
        m_valueText.Text = !isTime ? FormatCount.GetFormat(value)
            : value < LongTime ? FormatCount.GetFormat(value) + Loc.Get("seconds_icon")
            : Countdown.Text(value);
    }
}
