using System.Numerics;
using Spindrift.Lobby;
using Spindrift.PlayerData;

namespace Spindrift.Meta;

/// <summary>Recommends a button, but lets the player do something else first.</summary>
public sealed class TutorialPopup : TutorialCue
{
    const float RevealTime = 0.25f;

    /// <summary>Whether pressing the button is rewarded. Each currency is given only once.</summary>
    public bool m_addCurrencyReward;

    /// <summary>The currency of the reward. It must not be cash, which is reset by the next run.</summary>
    public string m_currency = Currency.Coins;

    public long m_currencyCount;

    /// <summary>Further parts of the popup that appear one after the other.</summary>
    public CanvasGroup[] m_revealSteps = [];

    protected override float ShowTime => 0.25f;

    public void ShowTutorialPopup(SceneObject targetButton, Action? onCompleteCallback, bool useArrow, string? textKey = null)
    {
        Show(targetButton, onCompleteCallback, useArrow, textKey);
        for (var i = 0; i < m_revealSteps.Length; i++) RevealStep(m_revealSteps[i], after: ShowTime + i * RevealTime);
    }

    public void HideTutorialPopup() => Hide();

    public static void RevealStep(CanvasGroup group, float after = 0)
    {
        group.Object.CancelTweens();
        group.Alpha = 0;
        group.FadeTo(1, RevealTime).After(after).Unscaled();
        group.Object.ScaleTo(1, RevealTime).From(0.9f).Ease(Ease.QuadOut).After(after).Unscaled();
    }

    protected override void Pressed()
    {
        if (m_addCurrencyReward && new OneTimeFlag("_tutRew_" + m_currency).TrySet())
            Resolver.Need<IGlobalVariables>().For("tutorial").AddCurrency(m_currency, m_currencyCount, save: true);
    }

    protected override void Animate(float shown, Rect? area)
    {
        Callout.Bubble.Object.Scale = new Vector3(1.2f - 0.2f * shown);
        // Makes room for the answer to another press, such as the bubble of a locked tab.
        var change = Time.UnscaledDelta / (HintBubble.IsAnyShown ? -HideTime : ShowTime);
        Callout.Group.Alpha = Math.Clamp(Callout.Group.Alpha + change, 0, 1);
    }
}
