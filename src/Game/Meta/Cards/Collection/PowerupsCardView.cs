using System.Numerics;
using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>Reveals up to ten bought cards, one after the other. They already belong to the player.</summary>
public sealed class PowerupsCardView : UIDisplayWindow
{
    /// <summary>Seconds until a tap can close the view.</summary>
    const float ClosesAfter = 2;

    readonly PowerupsCard[] m_powerupsCard = [.. Enumerable.Range(0, PowerupsCard.Places).Select(static _ => new PowerupsCard())];
    readonly CanvasGroup m_textCG = new();
    readonly Button m_tapToClose = new() { Weight = 1 };
    readonly ParticleSystem m_particleSystem = Paper.Cannon();

    /// <param name="from">The pixel from which the cards fly.</param>
    public static void Reveal(IReadOnlyList<PrizeInformation> cards, Vector2 from)
    {
        BehaviourMenuWindows.Show<PowerupsCardView>();
        if (Find.First<PowerupsCardView>() is { } view) view.Run(view.ShowAnimation(cards, from));
    }

    public void PressButton() => HideWindow();

    protected override SceneObject Layout()
    {
        m_tapToClose.Clicked = PressButton;
        var confetti = m_particleSystem.At(540, 1500, 0, 0);
        confetti.Angle = 90 - m_particleSystem.Shape.Arc / 2;
        return new SceneObject("Reveal", Box.Fill())
        {
            // The page behind is already updated and must not reveal the cards early.
            m_tapToClose.In(Panels.Everywhere()).With(new Image { Color = Palette.Dim }),
            new RaysFace { Color = Palette.Saffron.Fade(0.2f), IsLight = true, Length = 900 }.In(Box.Fill()),
            m_powerupsCard.Select(static card => card.Layout()),
            confetti,
            Fonts.Action(46).Lifted().Says().Shrinks().At(90, 1700, 900, 70).Key("cards_tap_to_close").With(m_textCG),
        };
    }

    protected override void ClosedElement()
    {
        foreach (var card in m_powerupsCard) card.Hide();
    }

    IEnumerator ShowAnimation(IReadOnlyList<PrizeInformation> cards, Vector2 from)
    {
        (m_textCG.Alpha, m_tapToClose.Interactable) = (0, false);
        m_particleSystem.Play();
        if (cards.Count == 1) m_powerupsCard[0].SetViewAndFly(cards[0], from);
        else
            for (var i = 0; i < Math.Min(cards.Count, m_powerupsCard.Length); i++) m_powerupsCard[i].SetViewAndFly(cards[i], i, from);
        yield return Wait.RealSeconds(ClosesAfter);
        m_textCG.Fade(visible: true);
        m_tapToClose.Interactable = true;
    }
}
